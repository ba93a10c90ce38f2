#pragma once

#include "sensors/ISensor.h"

// The sensor's newest record of the type, which must be a `Record`; null without a plausible one.
template <class Record>
Record* readSensor(ISensor& sensor, ISensorData::Type type) {
  ISensorData* data = sensor.getData(type);
  return data && data->isPlausible() ? static_cast<Record*>(data) : nullptr;
}
