// How the 3D view writes its values. They are in the pilot's units already.
#pragma once

#include <string>

#include "map3d/FlightSnapshot.h"

namespace units {
class UnitConverter;
}

inline const std::wstring notAvailable = L"n/A";

// The last two figures of a long one are drawn smaller.
struct AltitudeText {
  std::wstring large, small;
};
AltitudeText writeAltitude(double altitude);
// Always with its sign.
std::wstring writeHeightDifference(double height);
std::wstring writeVerticalSpeed(double speed, bool isFeetPerMinute);
// From 0 to 359.
std::wstring writeDirection(double degrees);
// Its name, distance and time en route, as far as they are known.
std::wstring writeTarget(const FlightSnapshot::Target& target, const units::UnitConverter& units);
