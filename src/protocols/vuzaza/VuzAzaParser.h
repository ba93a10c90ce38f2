#pragma once

#include <utility>

#include "protocols/nmea/NMEA_Parser.h"

// The values that a Vuzaza autopilot sends in addition to its satellite fixes. It leaves the field of a value
// empty that it doesn't have.
struct VuzAzaValues {
  using Value = std::optional<double>;

  // Degrees, with the autopilot's signs: the left wing down and the nose down are positive.
  Value roll, pitch;
  Value headingDegrees;
  Value altitudeMetres;
  Value verticalSpeedMetresPerSecond;
  Value seaLevelPressure;  // hPa; the altitude holds for this pressure
  Value airSpeedKnots;
  Value accelerationG;  // sideways
};

// Reads the sentences "PFBX" and "FBX". They need no checksum.
class VuzAzaParser : public IAdditionalParser {
 public:
  bool parse(const NMEAFields& fields, bool isChecksumValid) override;
  bool hasNewData() override { return std::exchange(newData, false); }
  const VuzAzaValues& getValues() const { return values; }

 private:
  VuzAzaValues values;
  bool newData = false;
};
