#include "panels/dials/speed/SpeedScale.h"

#include <algorithm>
#include <cmath>

#include "core/units/UnitConverter.h"

// The pilot may have typed anything, and the face has a tick for every few knots.
static int limitKnots(int knots) {
  constexpr int fastest = 1000;
  return std::clamp(knots, 0, fastest);
}

static int roundToTens(double speed) { return 10 * int(speed / 10 + 0.5); }

SpeedScale::SpeedScale(const AircraftSpeeds& knots, const units::UnitConverter& units, double fallOff)
    : fallOff(fallOff),
      unitsPerKnot(units.convert(units::SPEED, 1, units::KNOTS)),
      // A speed in feet per minute is about a hundred times the number in knots.
      step(units.getUnit(units::SPEED) == units::FEET_PER_MINUTE ? 1000 : 10),
      lowest(getBound(roundToTens(0.7 * limitKnots(knots.Vso)))),
      highest(getBound(roundToTens(limitKnots(knots.Vne)))) {
  const auto convert = [&](int speed) { return int(fromKnots(limitKnots(speed))); };
  limits = {convert(knots.Vso), convert(knots.Vs),  convert(knots.Vfe),
            convert(knots.Vno), convert(knots.Vne), convert(knots.Vsse)};
}

// The first long tick above that speed, in the scale's unit.
int SpeedScale::getBound(int knots) const { return step * (int(fromKnots(knots)) / step + 1); }

double SpeedScale::getAngle(double speed) const {
  constexpr double begin = 20, end = 340;
  constexpr double stop = 350;  // beyond the scale's end, yet clearly before its start
  if (lowest >= highest) return end;
  if (speed < lowest) return std::max(0.0, begin * speed / lowest);
  const double share = std::pow((speed - lowest) / (highest - lowest), fallOff);
  return std::min(stop, begin + (end - begin) * share);
}
