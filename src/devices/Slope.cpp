/*
 * Compares each accepted sample with the one before and keeps the rate between them.
 */
#include "devices/Slope.h"

#include <cmath>

#include "core/math/Angles.h"
#include "sensors/data/Plausible.h"

bool Slope::add(double value, double time) {
  constexpr double longestGap = 5;
  // A refused sample leaves the earlier slope readable.
  if (!isPlausibleValue(value) || (last && std::abs(time - last->time) <= minimumSpacing)) return false;
  result.reset();
  if (last && time > last->time && time - last->time <= longestGap) {
    // From 350 to 10 degrees the rise is 20, not -340.
    const double rise = kind == ANGLE ? Angle180(value - last->value) : value - last->value;
    result = {rise / (time - last->time), (time + last->time) / 2};
  }
  last = {value, time};
  return result.has_value();
}
