/*
 * Combines the newest smoothed sensor values into an attitude; each setter overwrites one value,
 * and no history is kept. A missing value doesn't stop it: rest stands in for the acceleration, no
 * bank for the rate, and the tilt keeps its own heading without a field.
 */
#pragma once

#include "ahrs/estimators/IRotationEstimation.h"

// Needs no fix: takes the felt force for gravity, and adds the bank of a clean turn at the measured rate and
// the fallback speed.
class CruisingSpeedEstimation : public IRotationEstimation {
 public:
  void setFallbackSpeed(double newSpeed) override { speed = newSpeed; }
  void setSmoothedAcceleration(const Vector3& value, double) override { acceleration = value; }
  void setSmoothedMagneticField(const Vector3& value, double) override { field = value; }
  void setSmoothedRotationRate(const Vector3& value, double) override { rate = value; }

  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel) override {
    levels = {ISensor::WRONG, ISensor::WRONG, AttitudeWarnings::ofAcceleration(acceleration.has_value())};
  }
  std::optional<Reference> calculateRotationMatrix() override {
    // A clean turn is felt straight down through the seat, so only the rate shows this bank. At
    // 120 knots (61.7 m/s), 0.1 rad/s gives 6.17 m/s² sideways, a bank of about 32 degrees.
    const double rightBank = rate ? std::atan2(rate->Y * speed, units::gravity) : 0;
    const Matrix3x3 tilt =
        attitudeOfGravity(acceleration.value_or(restingAcceleration)) * createRollMatrix(-rightBank);
    return Reference{field ? turnToMagneticHeading(tilt, *field) : tilt,
                     acceleration && rate && isWeightFelt(*acceleration)};
  }
  Vector3 getAxisReliability() const override { return {1, 0.1, 0.1}; }

 private:
  std::optional<Vector3> acceleration, field, rate;
  double speed = 120 * units::metresPerSecondPerKnot;
};
