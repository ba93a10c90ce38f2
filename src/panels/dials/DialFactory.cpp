#include "panels/dials/DialFactory.h"

#include <utility>

#include "core/ini/IniFile.h"
#include "core/math/Rectangles.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "panels/IPanel.h"
#include "panels/IPanelContext.h"

DialFactory::DialFactory(IPanelContext* context, std::string name, const std::string& preview,
                         int sensorSlots)
    : context(*context),
      name(std::move(name)),
      preview(getPictureTexture(*context, preview)),
      sensorSlots(sensorSlots) {}

bool DialFactory::setup(IniFile* config, const std::string& section) {
  static const std::string defaultSensor = "-1";
  config->set(section, "SensorCount", std::to_string(sensorSlots));
  for (int slot = 0; slot < sensorSlots; ++slot)
    config->set(section, "Sensor" + std::to_string(slot), defaultSensor);
  return true;
}

std::unique_ptr<IPanel> DialFactory::Create() {
  std::unique_ptr<IPanel> dial = createDial();
  dial->setFactory(this);
  return dial;
}

void DialFactory::renderPreview(irr::core::recti rectangle) {
  if (!preview) return;
  const irr::core::dimension2du size = preview->getOriginalSize();
  context.getDrawer()->draw(preview, makeXic(rectangle, irr::f32(size.Width) / size.Height));
}
