#pragma once

#include <utility>

#include "protocols/nmea/NMEA_Parser.h"

// The values that a Vuzaza autopilot sends in addition to its satellite fixes.
struct VuzAzaValues {
  // Degrees, with the autopilot's signs: the left wing down and the nose down are positive.
  double roll = 0, pitch = 0;
  double headingDegrees = 0;
  double altitudeMetres = 0;
  double verticalSpeedMetresPerSecond = 0;
  double seaLevelPressure = 1013.25;  // hPa; the altitude holds for this pressure
  double airSpeedKnots = 0;
  double accelerationG = 0;  // sideways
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
