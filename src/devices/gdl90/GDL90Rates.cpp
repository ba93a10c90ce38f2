#include "devices/gdl90/GDL90Rates.h"

#include "core/math/Angles.h"
#include "core/math/Pressure.h"
#include "core/units/UnitConverter.h"
#include "sensors/data/VerticalSpeed_Data.h"

std::optional<double> TurnRateFromHeading::update(double degrees, int kind, double now) {
  constexpr double step = 1;        // tracks come no more often
  constexpr double longestGap = 5;  // how the aircraft has turned in a longer one tells nothing about now
  if (last && now - last->time > longestGap) {
    last.reset();
    rate.reset();
  }
  if (last && last->kind == kind) {
    if (now - last->time <= step) return rate.get();
    rate.add(Angle180(degrees - last->degrees) / (now - last->time), now);
  }
  last = {degrees, kind, now};
  return rate.get();
}

std::optional<double> ClimbFromPressure::update(double hectopascals, double now) {
  // The same pressure is first taken for the same measurement; one that lasts means level flight.
  constexpr double longestRepetition = 2;
  if (lastHectopascals > 0) {
    if (now <= lastTime || (hectopascals == lastHectopascals && now - lastTime < longestRepetition))
      return climb.get();
    const double rise = calcAltitudeFromPressure(hectopascals, units::standardPressure) -
                        calcAltitudeFromPressure(lastHectopascals, units::standardPressure);
    // One wrong pressure makes a leap that would stay in the smoothed value for long.
    const double speed = rise / (now - lastTime);
    if (hectopascals > 0 && VerticalSpeed_Data(speed, 0).isPlausible()) climb.add(speed, now);
  }
  lastHectopascals = hectopascals;
  lastTime = now;
  return climb.get();
}
