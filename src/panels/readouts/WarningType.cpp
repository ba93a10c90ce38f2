#include "panels/readouts/WarningType.h"

#include "core/text/Strings.h"
#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"
#include "sensors/data/SensorDataTypes.h"

static ISensor::WarningLevel getSensorLevel(IPanelContext& context) {
  return context.getSensorManager().getDefaultSensorsWarningLevel();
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
    for (const auto type :
         {ISensorData::ATTITUDE, ISensorData::HEADING, ISensorData::POSITION, ISensorData::ALTITUDE})
      if (sensors.getDefaultSensor(type) == sensor)
        text += std::string(getSensorDataName(type)) + ": " + describeLevel(sensors.getWarning(type)) + "\n";
  }
  return convertUtf8ToWString(text);
}

const std::vector<WarningType>& getWarningTypes() {
  static const std::vector<WarningType> types = {
      {"DEFAULTSENSORS", "media/lamp_bg.png", "media/lamp.png", getSensorLevel, describeSensors},
      // The flight plan, which these watch, isn't built yet.
      {"ALTITUDE", "media/lamp_alt.png", "", nullptr, nullptr},
      {"COURSE", "media/lamp_course.png", "", nullptr, nullptr},
      {"SPEED", "media/lamp_speed.png", "", nullptr, nullptr},
  };
  return types;
}
