#pragma once

#include <string>

namespace units {
class UnitConverter;
}
class DefaultSensors;
class Pressure_Data;

// Chooses between the pressure and the altitude sensors, as the pilot has set it.
class AltitudeSource {
 public:
  AltitudeSource(const DefaultSensors& sensors, const units::UnitConverter& units)
      : sensors(sensors), units(units) {}

  // Outside pressure before inside pressure; null without a usable one.
  Pressure_Data* getMostSuitablePressureData() const;
  double getIndicatedAltitude() const;  // metres
  // Whether a sensor has told the indicated altitude; otherwise it is only assumed.
  bool isAltitudeKnown() const;
  double getSeaLevelPressure() const;  // hPa
  std::wstring getSetting() const;
  // Whether indicated altitude and sea-level pressure, taken together, tell how high another aircraft is
  // above this one.
  bool isHeightKnown() const;

  // The pilot's settings. The fallback is the sea-level pressure where none can be calculated; forced, the
  // altitude is calculated from it; the GNSS altitude goes before that again.
  double fallbackSeaLevelPressure = 1013.25;  // hPa
  bool forceFallback = false;
  bool forceGNSSAltitude = false;

 private:
  bool isPressureIndicated() const;

  const DefaultSensors& sensors;
  const units::UnitConverter& units;
};
