#pragma once

#include <set>
#include <string>

class IniFile;

// What the configuration says about all panels together.
struct PanelSettings {
  PanelSettings() = default;
  explicit PanelSettings(IniFile& config);

  bool areMessagesDisabled = false;
  bool isFrameRateShown = false;
  bool areButtonsColoured = false;  // in the menu bar
  int terrainDetailLevel = 0;       // 0 to 2
  std::set<std::string> irrelevantAirspaces;
};
