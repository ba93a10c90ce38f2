// What several instruments make of their data.
#pragma once

#include <string>

class Acceleration_Data;

// With one decimal, and never as "-0.0".
std::wstring toReadout(double value);
// Degrees per second, as the pilot reads them.
std::wstring describeTurnRate(double turnRate);

// The sideways part of the whole acceleration, from -1 to 1: where the ball of an inclinometer rolls.
double getLateralShare(const Acceleration_Data& acceleration);

// A scale that has no end: even up to the knee, with so much of it for a unit, and from there on ever closer,
// towards a limit. Negative values go the other way.
struct OpenScale {
  double unit, knee, limit;
  double getPlace(double value) const;
};
