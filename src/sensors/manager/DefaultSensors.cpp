#include "sensors/manager/DefaultSensors.h"

#include <algorithm>

#include "sensors/data/SensorDataTypes.h"

ISensor* DefaultSensors::get(ISensorData::Type type) const {
  return isSensorDataType(type) ? sensors[type] : &nullSensor;
}

int DefaultSensors::countTypesOf(const ISensor* sensor) const {
  return static_cast<int>(std::ranges::count(sensors, sensor));
}
