/*
 * Holds the table of lamp types and the functions that its entries point to. The standard type
 * rates the default sensors, the others look at one warning of the current procedure's guidance.
 * Only the standard type also has a text, which lists the sensors.
 */
#include "panels/readouts/WarningType.h"

#include "core/text/Strings.h"
#include "panels/IPanelContext.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/SensorDataTypes.h"

static std::optional<ISensor::WarningLevel> getSensorLevel(IPanelContext& context) {
  return context.getSensorManager().getDefaultSensorsWarningLevel();
}

// The first member pointer picks the setting that must be checked, the second the warning flag.
// Without guidance or with the setting off there is no value; otherwise a set flag gives
// UNRELIABLE, never a worse level.
template <bool ProcedureSettings::*isChecked, bool Guidance::*isOff>
static std::optional<ISensor::WarningLevel> getGuidanceLevel(IPanelContext& context) {
  const IProcedure& leg = *context.getProcedureManager().getCurrentProcedure();
  if (!leg.getGuidance() || !(leg.settings.*isChecked)) return std::nullopt;
  return *leg.getGuidance().*isOff ? ISensor::UNRELIABLE : ISensor::GOOD;
}

static const char* describeLevel(ISensor::WarningLevel level) {
  switch (level) {
    case ISensor::GOOD:
      return "good";
    case ISensor::UNRELIABLE:
      return "unreliable";
    default:
      return "wrong";
  }
}

// Every sensor, with the health of what is read from it.
static std::wstring describeSensors(IPanelContext& context) {
  const SensorManager& sensors = context.getSensorManager();
  std::string text = "Sensor Details:\n";
  for (int i = 1; i < sensors.getSensorInterfaceCount(); ++i) {  // the first is the null sensor
    const ISensor* sensor = sensors.getSensorInterface(i);
    text += "\nSensor: " + sensor->getName() + "\n" + sensor->getSensorDetails() + "\n";
    // A data type is listed only under its default sensor, so a sensor that is the default for
    // none shows just its name and details.
    for (const auto type :
         {ISensorData::ATTITUDE, ISensorData::HEADING, ISensorData::POSITION, ISensorData::ALTITUDE})
      if (sensors.getDefaultSensor(type) == sensor)
        text += std::string(getSensorDataName(type)) + ": " + describeLevel(sensors.getWarning(type)) + "\n";
  }
  return convertUtf8ToWString(text);
}

const std::vector<WarningType>& getWarningTypes() {
  // Built at the first call and never changed, so pointers to its entries stay valid.
  static const std::vector<WarningType> types = {
      {"DEFAULTSENSORS", "media/lamp_bg.png", "media/lamp.png", getSensorLevel, describeSensors},
      {"ALTITUDE", "media/lamp_alt.png", "",
       getGuidanceLevel<&ProcedureSettings::checkAltitude, &Guidance::altitudeWarning>, nullptr},
      {"COURSE", "media/lamp_course.png", "",
       getGuidanceLevel<&ProcedureSettings::checkCourse, &Guidance::courseWarning>, nullptr},
      {"SPEED", "media/lamp_speed.png", "",
       getGuidanceLevel<&ProcedureSettings::checkGroundSpeed, &Guidance::groundSpeedWarning>, nullptr},
  };
  return types;
}
