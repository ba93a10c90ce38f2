#include "sensors/manager/DefaultSensors.h"

#include "sensors/data/SensorDataTypes.h"

ISensor* DefaultSensors::get(ISensorData::Type type) const {
  return isSensorDataType(type) ? sensors[type] : &nullSensor;
}

ISensor::WarningLevel DefaultSensors::getWarning(ISensorData::Type type) const {
  ISensor* sensor = get(type);
  ISensorData* data = sensor->getData(type);
  return data && !data->isPlausible() ? ISensor::WRONG : sensor->getWarning(type);
}
