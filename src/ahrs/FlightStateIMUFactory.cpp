/*
 * Makes FlightStateIMU sensors from a section of the configuration. Create passes on what
 * loadSetupFromIni read last; without a load that is the default, in which the mode is ASK_USER.
 * The setup dialog is given the configuration but not `settings`, so a change made there reaches
 * Create only through another load.
 */
#include "ahrs/FlightStateIMUFactory.h"

#include <algorithm>

#include "ahrs/FlightStateIMU.h"
#include "ahrs/screens/TuningDialog.h"
#include "panels/IPanelContext.h"

using enum ISensorData::Type;

void FlightStateIMUFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  settings = IMUSettings::read(*config, section);
}

bool FlightStateIMUFactory::setup(IniFile* config, const std::string& section) {
  return TuningDialog(context, *config, section).edit();
}

std::unique_ptr<ISensor> FlightStateIMUFactory::Create() {
  return std::make_unique<FlightStateIMU>(context, settings, unit);
}

std::string FlightStateIMUFactory::getName() const { return FlightStateIMU::kindName; }

std::vector<ISensorData::Type> FlightStateIMUFactory::getSupportedDataTypes() const {
  return {GPS,          ATTITUDE,       HEADING,    ACCELERATION, POSITION,           ALTITUDE,
          GROUND_SPEED, VERTICAL_SPEED, TURN_RATE,  RAW,          INSIDE_TEMPERATURE, INSIDE_PRESSURE,
          TRAFFIC,      LOCALIZER,      GLIDESLOPE, UAT_UPLINK};
}

bool FlightStateIMUFactory::isDataTypeSupported(ISensorData::Type type) const {
  // With the beams ruled out, the list decides: TRAFFIC is found once and gives true, a type that
  // isn't listed gives 0 and so false.
  return type != LOCALIZER && type != GLIDESLOPE && std::ranges::count(getSupportedDataTypes(), type) > 0;
}
