/*
 * Stores the flag as the text "1" or "0" under the key "dirty"; as strtol yields 0 for text
 * without a leading number, such a value reads as not dirty.
 */
#include "terrain/levels/DirtyFlag.h"

#include <cstdlib>

#include "core/ini/IniFile.h"

static std::string getFlagPath(const std::string& folder) { return folder + "dirty.ini"; }

bool isTerrainDirty(const std::string& folder) {
  return std::strtol(IniFile(getFlagPath(folder)).get("", "dirty").c_str(), nullptr, 10) != 0;
}

bool setTerrainDirty(const std::string& folder, bool dirty) {
  IniFile flag(getFlagPath(folder));
  flag.set("", "dirty", dirty ? "1" : "0");
  return flag.save(getFlagPath(folder));
}
