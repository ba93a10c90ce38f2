/*
 * Reads a panel's rectangle and page from its section and forces both into their allowed ranges.
 */
#include "panels/manager/PanelPlace.h"

#include <algorithm>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

PanelPlace readPanelPlace(const IniFile& config, const std::string& section, const PanelArea& area) {
  const auto read = [&](const char* key, int begin, int end) {
    // The stored value is a share of the range: 0.25 between 50 and 450 gives 150.
    return begin + (end - begin) * std::clamp(convertStringTo<double>(config.get(section, key)), 0.0, 1.0);
  };
  return {read("ViewPortSX", 0, area.width), read("ViewPortSY", area.top, area.bottom),
          read("ViewPortTX", 0, area.width), read("ViewPortTY", area.top, area.bottom)};
}

int readPanelPage(const IniFile& config, const std::string& section) {
  constexpr int lastPage = 99;
  return std::clamp(convertStringTo<int>(config.get(section, "Page")), 0, lastPage);
}
