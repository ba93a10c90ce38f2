/*
 * Turns the numbered "P" sections of the configuration into panels on pages. For each section it
 * registers the page, skips the panel if its orientation differs from the area's, and otherwise
 * lets the matching factory build it.
 */
#include "panels/manager/LoadPanels.h"

#include <string>

#include "core/ini/IniFile.h"
#include "core/ini/SectionNumbers.h"
#include "core/text/Strings.h"
#include "panels/manager/PanelPages.h"

namespace {

// One panel's section of the configuration.
struct Section {
  IniFile& config;
  std::string name;

  int getNumber(const char* key) const { return convertStringTo<int>(config.get(name, key)); }
};

irr::core::recti getViewport(const Section& section, const PanelArea& area) {
  const PanelPlace place = readPanelPlace(section.config, section.name, area);
  // Cuts off the fractions: an edge at 100.7 becomes 100.
  return {int(place.UpperLeftCorner.X), int(place.UpperLeftCorner.Y), int(place.LowerRightCorner.X),
          int(place.LowerRightCorner.Y)};
}

std::unique_ptr<IPanel> createPanel(const Section& section, const PanelFactories& factories) {
  IPanelFactory* factory = findPanelFactory(factories, section.getNumber("FactoryIndex"));
  if (!factory) return nullptr;
  // Create() takes no arguments, so the factory must have read this section's setup before the
  // call.
  factory->loadSetupFromIni(&section.config, section.name);
  std::unique_ptr<IPanel> panel = factory->Create();
  panel->setFactory(factory);
  return panel;
}

}  // namespace

void loadPanels(PanelPages& pages, IniFile& config, const PanelFactories& factories, const PanelArea& area) {
  for (const int number : getSectionNumbers(config, "PanelCount", "P")) {
    const Section section{config, "P" + std::to_string(number)};
    const int page = readPanelPage(config, section.name);
    // Comes before the orientation check, so that a page exists even if its panels are all for the
    // other orientation.
    pages.addPage(page);
    if ((section.getNumber("Portrait") != 0) != area.isPortrait) continue;
    if (auto panel = createPanel(section, factories))
      pages.add({std::move(panel), getViewport(section, area), page, section.name});
  }
}
