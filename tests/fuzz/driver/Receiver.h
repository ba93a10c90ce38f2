#pragma once

#include "devices/DeviceSensor.h"
#include "fuzz/driver/Target.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/Traffic_Data.h"

// The record as the instruments get it: null when it has failed, or is called implausible.
inline ISensorData* getShown(auto& sensor, ISensorData::Type type) {
  ISensorData* record = sensor.hasFailed(type) ? nullptr : sensor.getData(type);
  return record && record->isPlausible() ? record : nullptr;
}

// Checks the records that hold more than one number with its range.
inline void requireSoundRecords(auto& sensor) {
  for (const ISensorData::Type type : getAllSensorDataTypes())
    if (ISensorData* record = getShown(sensor, type)) record->serialize();
  if (const auto* fix = static_cast<GPS_Data*>(getShown(sensor, ISensorData::GPS)))
    require(!fix->positionAvailable ||
            (isWithin(fix->latitude, -90, 90) && isPlausibleDirection(fix->longitude)));
  if (const auto* traffic = static_cast<Traffic_Data*>(getShown(sensor, ISensorData::TRAFFIC)))
    for (const auto& [address, target] : traffic->targets) require(isPlausibleDirection(target.track));
}

// Sends the pieces of the input, with an update after each. After that it sends good data again: within a few
// seconds all records of the start must be back, so that no filter keeps any of the nonsense.
inline void feedSensor(DeviceSensor& sensor, std::string_view input, const std::string& sense, auto send) {
  double now = 100;
  const auto play = [&](std::string_view pieces, double secondsApart) {
    for (const std::string_view piece : splitPieces(pieces)) {
      send(piece);
      sensor.updateAt(now += secondsApart);
      requireSoundRecords(sensor);
    }
  };
  const auto listShown = [&] {
    std::vector<ISensorData::Type> types = getAllSensorDataTypes();
    std::erase_if(types, [&](ISensorData::Type type) { return !getShown(sensor, type); });
    return types;
  };
  play(sense, 0.1);
  const std::vector<ISensorData::Type> atFirst = listShown();
  require(!atFirst.empty());
  play(input, 0.1);
  now += DeviceRecords::longestLife;
  play(sense, 0.1);
  require(std::ranges::includes(listShown(), atFirst));
}
