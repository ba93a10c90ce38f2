/*
 * Writes the sensor entries of a new dial's section and keeps its preview picture square.
 */
#include "panels/dials/DialFactory.h"

#include <utility>

#include "core/ini/IniFile.h"
#include "core/math/Rectangles.h"

DialFactory::DialFactory(IPanelContext* context, const std::string& previewPath, std::string name,
                         int sensorSlots)
    : PicturePanelFactory(context, previewPath, std::move(name)), sensorSlots(sensorSlots) {}

// Asks the pilot nothing and always succeeds. One slot gives SensorCount=1 and Sensor0=-1; without
// slots only the count is written.
bool DialFactory::setup(IniFile* config, const std::string& section) {
  static const std::string defaultSensor = "-1";
  config->set(section, "SensorCount", std::to_string(sensorSlots));
  for (int slot = 0; slot < sensorSlots; ++slot)
    config->set(section, "Sensor" + std::to_string(slot), defaultSensor);
  return true;
}

void DialFactory::renderPreview(irr::core::recti rectangle) {
  PicturePanelFactory::renderPreview(fitSquare(rectangle));
}
