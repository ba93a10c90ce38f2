/*
 * Makes one record for each type at construction and hands out these same records for as long as
 * the sensor lives.
 */
#include "sensors/NullSensor.h"

#include "sensors/data/SensorDataTypes.h"

NullSensor::NullSensor() {
  for (const ISensorData::Type type : getSupportedDataTypes()) records[type] = createSensorData(type);
}

ISensorData* NullSensor::getData(ISensorData::Type type) {
  // The type serves as an array index, so it is checked first.
  return isSensorDataType(type) ? records[type].get() : nullptr;
}

bool NullSensor::isDataTypeSupported(ISensorData::Type type) const { return isSensorDataType(type); }

std::vector<ISensorData::Type> NullSensor::getSupportedDataTypes() const { return getAllSensorDataTypes(); }
