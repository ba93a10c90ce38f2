#pragma once

#include <array>

#include "sensors/ReadSensor.h"

// The sensor that each type of data is read from: the null sensor where none is chosen.
class DefaultSensors {
 public:
  explicit DefaultSensors(ISensor& nullSensor) : nullSensor(nullSensor) { reset(); }

  void reset() { sensors.fill(&nullSensor); }
  void set(ISensorData::Type type, ISensor* sensor) { sensors[type] = sensor; }
  ISensor* get(ISensorData::Type type) const;
  // How far the type's sensor trusts its data; not at all when they aren't plausible.
  ISensor::WarningLevel getWarning(ISensorData::Type type) const;

  // The newest record of the type, which must be a `Record`; null without a plausible one. What the null
  // sensor has is no data.
  template <class Record>
  Record* getData(ISensorData::Type type) const {
    ISensor* sensor = get(type);
    return sensor == &nullSensor ? nullptr : readSensor<Record>(*sensor, type);
  }

 private:
  ISensor& nullSensor;
  std::array<ISensor*, ISensorData::TYPE_COUNT> sensors;
};
