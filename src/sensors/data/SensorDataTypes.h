#pragma once

#include <cstddef>
#include <memory>
#include <vector>

#include "sensors/ISensorData.h"

// What holds for every type of sensor data. Numbers outside the enumeration, as they arrive from outside, are
// no type.
bool isSensorDataType(int type);
std::vector<ISensorData::Type> getAllSensorDataTypes();
// A new, empty record; null without such a type.
std::unique_ptr<ISensorData> createSensorData(ISensorData::Type type);
// As the pilot reads it.
const char* getSensorDataName(ISensorData::Type type);
