/*
 * Folds angles into fixed ranges, and derives pitch, roll and heading from an aircraft's axes.
 * Angles of any size first go through `fmod`, which keeps their sign and leaves less than one
 * circle, so that a single correction is enough afterwards. Pitch and roll come from an arc sine,
 * which covers only half a circle; a second test tells whether the aircraft is on its back.
 */
#include "core/math/Angles.h"

#include <algorithm>
#include <cmath>

using Vector = irr::core::vector3d<double>;

static constexpr double fullCircle = 360, halfCircle = 180;

// Corrects by one circle at most.
static double foldOnce(double angle) {
  // Both 180 and -180 stay as they are, so opposite directions can come out with either sign.
  if (angle > halfCircle) return angle - fullCircle;
  if (angle < -halfCircle) return angle + fullCircle;
  return angle;
}

double Angle0to360(double angle) {
  // -370 leaves -10, which becomes 350 below.
  const double rest = std::fmod(angle, fullCircle);
  if (rest >= 0) return rest;
  const double positive = rest + fullCircle;
  return positive < fullCircle ? positive : 0;  // a tiny negative angle rounds up to the full circle
}

double Angle0to360Inclusive(double angle) { return angle == fullCircle ? angle : Angle0to360(angle); }

double Angle180(double angle) { return foldOnce(std::fmod(angle, fullCircle)); }
Vector Angle180(const Vector& angles) { return {Angle180(angles.X), Angle180(angles.Y), Angle180(angles.Z)}; }

double wrapLatitude(double latitude) {
  const double folded = Angle180(latitude);
  // 100 degrees comes down to 80 on the other side of the pole, and -100 to -80.
  if (folded > 90) return halfCircle - folded;
  if (folded < -90) return -halfCircle - folded;
  return folded;
}

double AngleDiff(double a, double b) { return foldOnce(a - b); }

double headingDiff(double a, double b) {
  const double difference = std::abs(a - b);
  // 350 and 10 are 340 apart one way and 20 the other; the shorter way counts.
  return difference > halfCircle ? fullCircle - difference : difference;
}

double longitudeDiff(double a, double b) { return Angle180(a - b); }

double mirrorAngle(double angle) { return halfCircle - angle; }

double lerpAngle(double a, double b, double t) {
  // Blends the points on the unit circle instead of the angles, so there is no jump where pi meets
  // -pi. The angle doesn't move evenly with t: a quarter of the way from 0 to pi / 2 gives 0.32,
  // not 0.39.
  return std::atan2(std::lerp(std::sin(a), std::sin(b), t), std::lerp(std::cos(a), std::cos(b), t));
}

double bearingOfOffset(double east, double north) {
  if (east == 0 && north == 0) return 90;
  // East comes first, so that the angle counts clockwise from north: an offset due east gives 90.
  return Angle0to360(std::atan2(east, north) * degreesPerRadian);
}

// ---- attitude ----

static Vector normalized(const irr::core::vector3df& vector) {
  return Vector(vector.X, vector.Y, vector.Z).normalize();
}

// Rounding can push a sine slightly beyond 1, where `asin` would give NaN.
static double arcSine(double sine) { return std::asin(std::clamp(sine, -1.0, 1.0)) * degreesPerRadian; }

double CalcIndicatedPitch(const irr::core::vector3df& forward, const irr::core::vector3df& up) {
  const double pitch = arcSine(normalized(forward).Y);
  // With the nose 30 degrees above the horizon this gives 150 on the back, and with it 30 below,
  // 210.
  return up.Y < 0 ? halfCircle - pitch : pitch;
}

double CalcIndicatedRoll(const irr::core::vector3df& forward, const irr::core::vector3df& up) {
  const Vector ahead = normalized(forward), top = normalized(up);
  // Where the right wing would point with level wings: flying north, that is east. Straight up or
  // down there is no such direction; the vector stays zero and the roll comes out as 0.
  const Vector levelRight = Vector(ahead.Z, 0, -ahead.X).normalize();
  const double roll = arcSine(levelRight.dotProduct(top));
  // The cross product is the real right wing. At a bank of 120 degrees it points away from the
  // level one, and the arc sine of 60 becomes 120.
  const bool isOnItsBack = top.crossProduct(ahead).dotProduct(levelRight) < 0;
  return isOnItsBack ? halfCircle - roll : roll;
}

double CalcHeading(const irr::core::vector3df& forward, const irr::core::vector3df&) {
  return bearingOfOffset(forward.X, forward.Z);
}
