/*
 * Keeps two fixes and, with a third, takes the change between the two mean velocities as an
 * acceleration.
 */
#include "ahrs/fusion/gnss/FixTrail.h"

#include "core/math/Geodesy.h"
#include "sensors/data/GPS_Data.h"

void FixTrail::add(const GPS_Data& fix, double time) {
  older = newer;
  newer = Point{{fix.longitude, fix.latitude}, fix.altitudeMetres, time};
}

std::optional<FixTrail::Acceleration> FixTrail::calcAccelerationTo(const GPS_Data& fix, double time) const {
  constexpr double noTime = 1e-8;
  const TimeSpan first{older->time, newer->time}, second{newer->time, time};
  // Fixes that share a time would lead to a division by zero.
  if (first.getLength() <= noTime || second.getLength() <= noTime) return {};

  const auto placeOf = [&](const Point& point) {
    return toLocalFrame({fix.longitude, fix.latitude}, point.position, point.altitude - fix.altitudeMetres);
  };
  const Vector3 firstVelocity = (placeOf(*newer) - placeOf(*older)) / first.getLength();
  // The new fix is the origin of the local frame, so its own place is zero.
  const Vector3 secondVelocity = -placeOf(*newer) / second.getLength();
  // Each mean velocity belongs to the middle of its leg: fixes at 0, 1 and 3 s give 0.5 and 2 s,
  // so the change is divided by 1.5 s.
  const TimeSpan between{first.getMiddle(), second.getMiddle()};
  return Acceleration{(secondVelocity - firstVelocity) / between.getLength(), between};
}
