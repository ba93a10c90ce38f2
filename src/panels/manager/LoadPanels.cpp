#include "panels/manager/LoadPanels.h"

#include <string>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "panels/IPanelFactory.h"
#include "panels/manager/PanelPages.h"

namespace {

// One panel's section of the configuration.
struct Section {
  IniFile& config;
  std::string name;

  int getNumber(const char* key) const { return convertStringTo<int>(config.get(name, key)); }
  // The place that the stored fraction names between the two ends.
  int getPlace(const char* key, int begin, int end) const {
    return int(begin + (end - begin) * convertStringTo<double>(config.get(name, key)));
  }
};

irr::core::recti getViewport(const Section& section, const PanelArea& area) {
  return {
      section.getPlace("ViewPortSX", 0, area.width), section.getPlace("ViewPortSY", area.top, area.bottom),
      section.getPlace("ViewPortTX", 0, area.width), section.getPlace("ViewPortTY", area.top, area.bottom)};
}

std::unique_ptr<IPanel> createPanel(const Section& section,
                                    const std::vector<std::unique_ptr<IPanelFactory>>& factories) {
  const int index = section.getNumber("FactoryIndex");
  IPanelFactory* factory = index >= 0 && index < std::ssize(factories) ? factories[index].get() : nullptr;
  if (!factory) return nullptr;
  factory->loadSetupFromIni(&section.config, section.name);
  std::unique_ptr<IPanel> panel = factory->Create();
  panel->setFactory(factory);
  return panel;
}

}  // namespace

void loadPanels(PanelPages& pages, IniFile& config,
                const std::vector<std::unique_ptr<IPanelFactory>>& factories, const PanelArea& area) {
  const int count = convertStringTo<int>(config.get("", "PanelCount"));
  for (int i = 0; i < count; ++i) {
    const Section section{config, "P" + std::to_string(i)};
    if (!config.isSectionAvailable(section.name)) continue;  // it would be a panel without a place
    const int page = section.getNumber("Page");
    pages.addPage(page);
    if ((section.getNumber("Portrait") != 0) != area.isPortrait) continue;
    if (auto panel = createPanel(section, factories))
      pages.add({std::move(panel), getViewport(section, area), page, section.name});
  }
}
