// How the 3D view writes its values. The parameters are in the pilot's units.
#pragma once

#include <string>

#include "map3d/FlightSnapshot.h"

namespace units {
class UnitConverter;
}

inline const std::wstring notAvailable = L"n/A";

// A long altitude is written with its last two digits smaller.
struct AltitudeText {
  std::wstring large, small;
};
AltitudeText writeAltitude(double altitude);
// The height with its sign, also when it is positive.
std::wstring writeHeightDifference(double height);
std::wstring writeVerticalSpeed(double speed, bool isFeetPerMinute);
// The direction as a number from 0 to 359.
std::wstring writeDirection(double degrees);
// The true heading, or the magnetic one if that is all that is known.
struct HeadingText {
  std::wstring caption, figure;
};
HeadingText writeHeading(const FlightSnapshot& flight);
// The target's name, distance and time en route, as far as they are known.
std::wstring writeTarget(const FlightSnapshot::Target& target, const units::UnitConverter& units);
