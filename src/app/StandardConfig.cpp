/*
 * Builds the configuration in memory from three files: config.ini is the base, panels.ini has the
 * settings for each kind of panel, and each line of pages.txt that isn't a comment adds one panel
 * in a section of its own.
 */
#include "app/StandardConfig.h"

#include <fstream>
#include <sstream>

#include "core/text/Strings.h"

// Adds the panel that a line of pages.txt describes. It gets the settings of its kind, and then those at the
// end of the line.
static void addPanel(IniFile& config, const std::string& section, const IniFile& kinds,
                     const std::string& line) {
  std::istringstream words(line);
  std::string kind, layout, setting;
  words >> kind >> layout;
  // The copy comes first, so that what follows can override the settings of the kind.
  config.copySection(kinds, kind, section);
  config.set(section, "FactoryName", kind);
  config.set(section, "Portrait", layout == "portrait" ? "1" : "0");
  // The stream reads straight into the stored values, as `get` returns a reference, so the five
  // words must stand in this order in the line.
  for (const char* key : {"Page", "ViewPortSX", "ViewPortSY", "ViewPortTX", "ViewPortTY"})
    words >> config.get(section, key);
  while (words >> setting) {
    const size_t equals = setting.find('=');
    config.set(section, setting.substr(0, equals), setting.substr(equals + 1));
  }
}

IniFile createStandardConfig(const std::string& defaultsFolder) {
  IniFile config(defaultsFolder + "config.ini");
  const IniFile kinds(defaultsFolder + "panels.ini");
  std::ifstream pages(defaultsFolder + "pages.txt");
  int panels = 0;
  for (std::string line; std::getline(pages, line);)
    if (!line.starts_with('#')) addPanel(config, "P" + convertToString(panels++), kinds, line);
  // Three panels fill the sections P0 to P2 and give a count of 3.
  config.set("", "PanelCount", convertToString(panels));
  // Set after config.ini was read, so these numbers win over any that it holds.
  config.set("", "major", convertToString(configMajor));
  config.set("", "minor", convertToString(configMinor));
  return config;
}
