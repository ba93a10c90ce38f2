/*
 * Decides whether the own altitude comes from a barometer or from the altitude sensor, and derives
 * the sea-level pressure and the height of other traffic from the same data. `isPressureIndicated`
 * makes that choice for both the altitude and the setting shown with it, so the two agree. Only
 * the pilot's settings are stored here; sensor records are fetched through DefaultSensors on each
 * call.
 */
#include "sensors/manager/AltitudeSource.h"

#include <cmath>

#include "core/math/Pressure.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/TrafficElement.h"
#include "sensors/manager/DefaultSensors.h"

Pressure_Data* AltitudeSource::getMostSuitablePressureData() const {
  constexpr double leastUsable = 100;  // hPa, at 16 km
  // The order is the preference: inside pressure serves only when the outside record is missing,
  // failed, implausible or below the limit.
  for (const auto type : {ISensorData::OUTSIDE_PRESSURE, ISensorData::INSIDE_PRESSURE}) {
    auto* data = sensors.getData<Pressure_Data>(type);
    if (data && data->pressure >= leastUsable) return data;
  }
  return nullptr;
}

static const Altitude_Data* getAltitudeData(const DefaultSensors& sensors) {
  return sensors.getData<Altitude_Data>(ISensorData::ALTITUDE);
}

bool AltitudeSource::isPressureIndicated() const {
  // The last condition lets `getIndicatedAltitude` use the pressure record without a null check.
  // Without a usable pressure, the altitude sensor is taken despite `forceFallback`.
  return forceFallback && !forceGNSSAltitude && getMostSuitablePressureData();
}

std::optional<double> AltitudeSource::getIndicatedAltitude() const {
  if (isPressureIndicated())
    return calcAltitudeFromPressure(getMostSuitablePressureData()->pressure, fallbackSeaLevelPressure);
  const Altitude_Data* altitude = getAltitudeData(sensors);
  return altitude ? std::optional(altitude->altitudeMetres) : std::nullopt;
}

double AltitudeSource::getSeaLevelPressure() const {
  const Altitude_Data* altitude = getAltitudeData(sensors);
  const Pressure_Data* pressure = getMostSuitablePressureData();
  // The pilot's value wins when forced, even if both sensors deliver; a calculated one needs both
  // records.
  if (forceFallback || !altitude || !pressure) return fallbackSeaLevelPressure;
  return calcSeaLevelPressure(altitude->altitudeMetres, pressure->pressure);
}

std::optional<double> AltitudeSource::getHeightAbove(const TrafficElement& target) const {
  if (!target.altitudeFeet) return std::nullopt;
  // Taken once and used for the target and, where needed, for the own altitude, so that both refer
  // to the same setting.
  const double seaLevelPressure = getSeaLevelPressure();
  std::optional<double> own = getIndicatedAltitude();
  // Where both altitudes come from a barometer, any common setting does.
  if (const Pressure_Data* pressure = getMostSuitablePressureData(); !own && pressure)
    own = calcAltitudeFromPressure(pressure->pressure, seaLevelPressure);
  if (!own) return std::nullopt;
  // The target's altitude goes from feet to metres before the correction: 10000 feet are 3048
  // metres. The result is negative for a target below.
  const double height =
      convertPressureAltitudeToMSL(*target.altitudeFeet * units::metresPerFoot, seaLevelPressure) - *own;
  // Keeps infinities and NaN from the pressure formulas away from callers, who then see an unknown
  // height.
  return std::isfinite(height) ? std::optional(height) : std::nullopt;
}

std::wstring AltitudeSource::getSetting() const {
  if (!isPressureIndicated()) return L"GPS/GNSS";
  const bool inMillibars = units.getUnit(units::PRESSURE) == units::MILLIBARS;
  const double setting = units.convert(units::PRESSURE, fallbackSeaLevelPressure, units::MILLIBARS);
  // Millibars are shown whole, so 1013.25 appears as 1013; other units get two decimals.
  return convertStringToWString(inMillibars ? roundToString(std::round(setting), 0)
                                            : roundToString(setting, 2));
}
