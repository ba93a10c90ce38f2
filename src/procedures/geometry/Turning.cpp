/*
 * Divides metres per second by radians per second, so `degreesPerSecond` mustn't be zero.
 */
#include "procedures/geometry/Turning.h"

#include "core/math/Angles.h"
#include "procedures/geometry/Measures.h"

double Turning::getRadius() const {
  return knots * metresPerSecondPerKnot / (degreesPerSecond / degreesPerRadian);
}
