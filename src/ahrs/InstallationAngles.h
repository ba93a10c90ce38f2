#pragma once

#include "core/math/Angles.h"
#include "core/math/Matrix3x3.h"

// How the sensors sit in the aircraft, in degrees. Positive: nose down, turned to the right, left wing down.
struct InstallationAngles {
  // The matrix that turns what the sensors measure into the aircraft's axes.
  Matrix3x3 toMatrix() const {
    return createYawMatrix(yaw / degreesPerRadian) * createPitchMatrix(pitch / degreesPerRadian) *
           createRollMatrix(roll / degreesPerRadian);
  }
  bool operator==(const InstallationAngles&) const = default;

  double pitch = 0, yaw = 0, roll = 0;
};
