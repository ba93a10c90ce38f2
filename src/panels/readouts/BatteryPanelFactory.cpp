/*
 * Makes battery panels and draws their preview, with a symbol of its own so that a preview needs
 * no panel.
 */
#include "panels/readouts/BatteryPanelFactory.h"

#include "core/ini/IniFile.h"
#include "core/math/Rectangles.h"
#include "panels/IPanelContext.h"
#include "panels/readouts/BatteryPanel.h"
#include "sensors/manager/BatteryMonitor.h"

BatteryPanelFactory::BatteryPanelFactory(IPanelContext* context) : context(context), symbol(*context) {}

bool BatteryPanelFactory::setup(IniFile* config, const std::string& section) {
  config->set(section, "SensorCount", "0");
  return true;
}

std::unique_ptr<IPanel> BatteryPanelFactory::Create() { return std::make_unique<BatteryPanel>(context); }

void BatteryPanelFactory::renderPreview(irr::core::recti rectangle) {
  // Drawn as not found, so the preview looks the same whatever the real battery does.
  symbol.draw(fitRatio(rectangle, BatterySymbol::shape), BatteryMonitor::NOT_FOUND, 0);
}
