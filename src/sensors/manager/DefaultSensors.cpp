/*
 * Hands out the newest record of a data type from the sensor chosen for it, but only when it is
 * usable. The getters for records, warnings, position and heading share `read`, which does this
 * filtering. The table holds plain pointers, so a sensor must outlive its entry, until `set` or
 * `reset` replaces it.
 */
#include "sensors/manager/DefaultSensors.h"

#include "sensors/data/GPS_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/SensorDataTypes.h"

ISensor* DefaultSensors::get(ISensorData::Type type) const {
  // A number that is no data type gets the null sensor instead of an access outside the array.
  return isSensorDataType(type) ? sensors[type] : &nullSensor;
}

ISensor::WarningLevel DefaultSensors::getWarning(ISensorData::Type type) const {
  ISensor* sensor = get(type);
  return read(*sensor, type) ? sensor->getWarning(type) : ISensor::WRONG;
}

ISensorData* DefaultSensors::read(ISensor& sensor, ISensorData::Type type) {
  // Failure is asked first, so the record of a failed sensor isn't even fetched.
  ISensorData* data = sensor.hasFailed(type) ? nullptr : sensor.getData(type);
  return data && data->isPlausible() ? data : nullptr;
}

std::optional<ChartPosition> DefaultSensors::getPosition() const {
  const auto* data = getData<Position_Data>(ISensorData::POSITION);
  return data ? std::optional(ChartPosition{data->longitude, data->latitude}) : std::nullopt;
}

std::optional<double> DefaultSensors::getHeadingOrTrack() const {
  if (const auto* data = getData<Heading_Data>(ISensorData::HEADING)) return data->heading;
  ISensor& sensor = *get(ISensorData::HEADING);
  // A sensor that can measure headings but gives none now yields nothing. Its track would differ
  // from the heading in a crosswind, and the value would jump.
  if (sensor.isDataTypeSupported(ISensorData::HEADING)) return std::nullopt;
  // Asks the sensor chosen for the heading, which need not be the one chosen for GPS.
  const auto* fix = static_cast<const GPS_Data*>(read(sensor, ISensorData::GPS));
  const bool hasTrack = fix && fix->groundTrackAvailable && isPlausibleDirection(fix->groundTrack);
  return hasTrack ? std::optional(fix->groundTrack) : std::nullopt;
}
