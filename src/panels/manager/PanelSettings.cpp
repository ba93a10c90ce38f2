/*
 * Reads the settings that apply to all panels from the configuration's unnamed section.
 */
#include "panels/manager/PanelSettings.h"

#include <cstdio>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

static int readTerrainDetailLevel(const std::string& name) {
  if (name == "HIGH") return 2;
  // Any other name, including an empty one, means the lowest level.
  return name == "MEDIUM" ? 1 : 0;
}

PanelSettings::PanelSettings(IniFile& config) {
  const auto isOn = [&](const char* key) { return convertStringTo<int>(config.get("", key)) != 0; };
  areMessagesDisabled = isOn("messagesDisabled");
  isFrameRateShown = isOn("drawFPS");
  areButtonsColoured = isOn("useColoredButtons");
  terrainDetailLevel = readTerrainDetailLevel(config.get("", "terrainDetailLevel"));
  for (const std::string& category : parseSeparatedString(config.get("", "blacklist"), ',')) {
    // Strips the spaces, so that a list may be written with blanks after its commas.
    irrelevantAirspaces.insert(stripSpaces(category));
    std::printf("irrelevantAirspaces: %s\n", category.c_str());
  }
}
