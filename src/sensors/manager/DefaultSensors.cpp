#include "sensors/manager/DefaultSensors.h"

#include "sensors/data/SensorDataTypes.h"

ISensor* DefaultSensors::get(ISensorData::Type type) const {
  return isSensorDataType(type) ? sensors[type] : &nullSensor;
}
