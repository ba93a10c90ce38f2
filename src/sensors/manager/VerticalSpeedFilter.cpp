#include "sensors/manager/VerticalSpeedFilter.h"

#include <cmath>

#include "core/math/Pressure.h"
#include "core/units/UnitConverter.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"

void VerticalSpeedFilter::update(const Pressure_Data* pressure, const VerticalSpeed_Data* verticalSpeed,
                                 double now) {
  hasSource = (deriveFromPressure && pressure) || verticalSpeed;
  if (deriveFromPressure && pressure) {
    follow(*pressure, now);
  } else if (verticalSpeed && verticalSpeed->timeStamp != lastTimeStamp) {
    lastTimeStamp = verticalSpeed->timeStamp;
    add(verticalSpeed->verticalSpeed, now);
  }
}

void VerticalSpeedFilter::follow(const Pressure_Data& pressure, double now) {
  if (previous && previous->timeStamp == pressure.timeStamp) return;
  // Any reference does: only the difference counts.
  const PressureAltitude current{calcAltitudeFromPressure(pressure.pressure, units::standardPressure),
                                 pressure.timeStamp, pressure.isInside};
  // Another source has another pressure and another clock, and a replay jumps back to its start.
  const bool goesOn =
      previous && previous->isInside == current.isInside && previous->timeStamp < current.timeStamp;
  if (goesOn) {
    const double seconds = (current.timeStamp - previous->timeStamp) / 1000.;
    add((current.altitude - previous->altitude) / seconds, now);
  }
  previous = current;
}

void VerticalSpeedFilter::add(double speed, double now) {
  if (!VerticalSpeed_Data(speed, 0).isPlausible()) return;  // it would stay in the filter for long
  constexpr double least = 0.0001;
  const double halfLife = deriveFromPressure ? 2.5 : 2;  // seconds
  if (filterTime && now - *filterTime <= least) return;
  const double weight = filterTime ? std::exp2((*filterTime - now) / halfLife) : 0;
  filtered = weight * filtered + (1 - weight) * speed;
  filterTime = now;
}
