// Values and texts that several instruments derive from sensor data.
#pragma once

#include <string>

class Acceleration_Data;

// A number with one decimal, never "-0.0".
std::wstring writeOneDecimal(double value);
// The text for a turn rate in degrees per second.
std::wstring describeTurnRate(double turnRate);

// The sideways part of the whole acceleration, from -1 to 1: where the ball of an inclinometer rolls.
double getLateralShare(const Acceleration_Data& acceleration);

// A scale without an end. Up to the value `knee` it is even, with a distance of `unit` for each 1; beyond
// that the marks stand ever closer and approach the distance `limit`. Negative values go the other way.
struct OpenScale {
  double unit, knee, limit;
  double getPlace(double value) const;
};
