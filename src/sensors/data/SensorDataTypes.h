#pragma once

#include <memory>
#include <vector>

#include "sensors/ISensorData.h"

// What holds for every type of sensor data. Numbers outside the enumeration, as they arrive from outside, are
// no type.
bool isSensorDataType(int type);
std::vector<ISensorData::Type> getAllSensorDataTypes();
// A new, empty record. Null for a number that is no type.
std::unique_ptr<ISensorData> createSensorData(ISensorData::Type type);
// The type's name for the pilot.
const char* getSensorDataName(ISensorData::Type type);
