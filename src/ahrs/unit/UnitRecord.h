#pragma once

#include <memory>

#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/UATUplink_Data.h"

// A record that the sensor unit keeps up to date.
struct UnitRecord {
  // Called before the frames of an update are read.
  void beginUpdate() {
    if (data) beginUpdateOf(*data);
  }
  // Reads the number of the type and the record's image. False, and nothing changes, where they are no
  // record.
  bool take(std::span<const std::byte> typeAndImage, double now) {
    if (typeAndImage.empty() || !isSensorDataType(int(typeAndImage[0]))) return false;
    const auto type = ISensorData::Type(typeAndImage[0]);
    std::unique_ptr<ISensorData> created = data && data->getType() == type ? nullptr : createSensorData(type);
    if (!takeImageInto(created ? *created : *data, typeAndImage.subspan(1))) return false;
    if (created) data = std::move(created);
    arrival = now;
    return true;
  }

  std::unique_ptr<ISensorData> data;  // null before the first record
  double arrival = 0;                 // seconds
};
