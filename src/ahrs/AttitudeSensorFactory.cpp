/*
 * Makes attitude sensors from a section of the configuration. loadSetupFromIni has to come before
 * Create, or the sensor gets the default settings and asks the pilot for a source. The dialog in
 * setup works on the configuration and not on `settings`, so its changes count only after another
 * load, and only for sensors created later, as each keeps its own copy.
 */
#include "ahrs/AttitudeSensorFactory.h"

#include <algorithm>

#include "ahrs/AttitudeSensor.h"
#include "ahrs/screens/TuningDialog.h"
#include "panels/IPanelContext.h"

using enum ISensorData::Type;

void AttitudeSensorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  settings = IMUSettings::read(*config, section);
}

bool AttitudeSensorFactory::setup(IniFile* config, const std::string& section) {
  return TuningDialog(context, *config, section).edit();
}

std::unique_ptr<ISensor> AttitudeSensorFactory::Create() {
  return std::make_unique<AttitudeSensor>(context, settings, unit);
}

std::string AttitudeSensorFactory::getName() const { return AttitudeSensor::kindName; }

std::vector<ISensorData::Type> AttitudeSensorFactory::getSupportedDataTypes() const {
  return {GPS,          ATTITUDE,       HEADING,    ACCELERATION, POSITION,           ALTITUDE,
          GROUND_SPEED, VERTICAL_SPEED, TURN_RATE,  RAW,          INSIDE_TEMPERATURE, INSIDE_PRESSURE,
          TRAFFIC,      LOCALIZER,      GLIDESLOPE, UAT_UPLINK};
}

bool AttitudeSensorFactory::isDataTypeSupported(ISensorData::Type type) const {
  // The beams need their own test because the list contains them. UAT_UPLINK also comes from a
  // radio, yet it is affirmed here.
  return type != LOCALIZER && type != GLIDESLOPE && std::ranges::count(getSupportedDataTypes(), type) > 0;
}
