#pragma once

#include <optional>
#include <string>

namespace units {
class UnitConverter;
}
class DefaultSensors;
class Pressure_Data;
class TrafficElement;

// Tells the altitude from the pressure sensor or from the altitude sensor, as the pilot has set it.
class AltitudeSource {
 public:
  AltitudeSource(const DefaultSensors& sensors, const units::UnitConverter& units)
      : sensors(sensors), units(units) {}

  // Outside pressure before inside pressure; null without a usable one.
  Pressure_Data* getMostSuitablePressureData() const;
  std::optional<double> getIndicatedAltitude() const;  // metres
  double getSeaLevelPressure() const;                  // hPa
  std::wstring getSetting() const;
  // Metres that the target flies above this aircraft; nothing where either altitude is unknown.
  std::optional<double> getHeightAbove(const TrafficElement& target) const;

  // The pilot's settings. The fallback is the sea-level pressure where none can be calculated.
  // `forceFallback` calculates the altitude from it and the measured pressure, unless `forceGNSSAltitude`
  // takes the altitude sensor all the same.
  double fallbackSeaLevelPressure = 1013.25;  // hPa
  bool forceFallback = false;
  bool forceGNSSAltitude = false;

 private:
  bool isPressureIndicated() const;

  const DefaultSensors& sensors;
  const units::UnitConverter& units;
};
