#pragma once

#include <array>
#include <optional>

#include "core/math/ChartPosition.h"
#include "sensors/ISensor.h"

// The sensor that each type of data is read from: the null sensor where none is chosen.
class DefaultSensors {
 public:
  explicit DefaultSensors(ISensor& nullSensor) : nullSensor(nullSensor) { reset(); }

  void reset() { sensors.fill(&nullSensor); }
  void set(ISensorData::Type type, ISensor* sensor) { sensors[type] = sensor; }
  ISensor* get(ISensorData::Type type) const;
  // How far the type's sensor trusts its record; WRONG wherever `getData` gives none.
  ISensor::WarningLevel getWarning(ISensorData::Type type) const;

  // The newest record of the type, which must be a `Record`; null when it has failed or isn't plausible.
  template <class Record>
  Record* getData(ISensorData::Type type) const {
    return static_cast<Record*>(read(*get(type), type));
  }
  std::optional<ChartPosition> getPosition() const;
  // Degrees. A satellite receiver that was chosen for the heading gives its track.
  std::optional<double> getHeadingOrTrack() const;

 private:
  static ISensorData* read(ISensor& sensor, ISensorData::Type type);

  ISensor& nullSensor;
  std::array<ISensor*, ISensorData::TYPE_COUNT> sensors;
};
