/*
 * Turns a gyro's mean rates into a report for the pilot. `calcSpread` works out the figures of one
 * axis, `list` prints one figure for all three axes, and `judge` holds bias and deviation against
 * fixed limits. Pointers to members pick the axis or the figure, so the same code serves them all.
 */
#include "ahrs/fusion/calibration/GyroQuality.h"

#include <algorithm>
#include <array>
#include <sstream>

#include "core/math/Angles.h"

namespace {

// The rates of one axis, in degrees per second.
struct Spread {
  // The extremes start at the opposite ends, so that the first rate replaces both, as long as it
  // lies within 1000 °/s.
  double mean = 0, deviation = 0, largest = -1000, smallest = 1000;
};
using Spreads = std::array<Spread, 3>;

Spread calcSpread(const std::vector<Vector3>& rates, double Vector3::*axis) {
  Spread spread;
  for (const Vector3& rate : rates) spread.mean += rate.*axis * degreesPerRadian / rates.size();
  double variance = 0;
  // This needs a second pass, since the deviation builds on the finished mean. Rates of 0.1 and
  // 0.3 °/s give a mean of 0.2, a variance of 0.01 and a deviation of 0.1.
  for (const Vector3& rate : rates) {
    const double value = rate.*axis * degreesPerRadian;
    variance += std::pow(value - spread.mean, 2) / rates.size();
    spread.largest = std::max(spread.largest, value);
    spread.smallest = std::min(spread.smallest, value);
  }
  spread.deviation = std::sqrt(variance);
  return spread;
}

std::string list(const Spreads& axes, double Spread::*figure) {
  std::ostringstream text;
  text << axes[0].*figure << ", " << axes[1].*figure << ", " << axes[2].*figure;
  return text.str();
}

// No real gyro reads nothing at all.
bool isWithin(const Spreads& axes, double Spread::*figure, double limit) {
  // About 5.7e-7 °/s: an axis that reads 0 throughout fails here, though it is below the limit.
  constexpr double nothing = 1e-8 * degreesPerRadian;
  return std::ranges::all_of(axes, [&](const Spread& axis) {
    return std::abs(axis.*figure) > nothing && std::abs(axis.*figure) < limit;
  });
}

std::string judge(const Spreads& axes) {
  // Both are in °/s and hold for each axis alone: means of 0.4, -0.2 and 1.3 fail because of the
  // third.
  constexpr double largestBias = 1, largestDeviation = 0.13;
  const bool isBiasGood = isWithin(axes, &Spread::mean, largestBias);
  const bool isSteady = isWithin(axes, &Spread::deviation, largestDeviation);
  if (isBiasGood && isSteady) return "Result: Sensors are likely good enough for AHRS.\n";
  const std::string reason = isSteady     ? "Average Bias is outside predefined limits.\n"
                             : isBiasGood ? "Variance is outside predefined limits.\n"
                                          : "";
  return reason +
         "Result: Your sensors may cause an inaccurate attitude estimation. Although it may still be "
         "sufficient.\n";
}

}  // namespace

std::string describeGyroQuality(const std::vector<Vector3>& meanRates) {
  const Spreads axes{calcSpread(meanRates, &Vector3::X), calcSpread(meanRates, &Vector3::Y),
                     calcSpread(meanRates, &Vector3::Z)};
  return "Average Bias [°/s]: " + list(axes, &Spread::mean) + "\nMax. Bias: " + list(axes, &Spread::largest) +
         "; Min. Bias: " + list(axes, &Spread::smallest) +
         "\nBias Std. Deviation [°/s]: " + list(axes, &Spread::deviation) + "\n" + judge(axes) +
         "Please keep in mind that you get a better accuracy with calibrated sensors.\n";
}
