#pragma once

#include "ahrs/estimators/parts/AttitudeMath.h"

// What is added to the readings to make them true.
struct SensorBias {
  // From the mean readings of a device at rest.
  static SensorBias ofRest(const Vector3& rate, double accelerationLength) {
    return {-rate, units::gravity - accelerationLength};
  }

  Vector3 gyro;                   // radians per second, in the sensors' own axes
  double accelerationLength = 0;  // m/s², to the acceleration's length
};
