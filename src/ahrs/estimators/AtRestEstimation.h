#pragma once

#include "ahrs/estimators/IRotationEstimation.h"

// Takes the felt force for gravity, which it is at rest and in straight flight. It can't know a turn.
class AtRestEstimation : public IRotationEstimation {
 public:
  void setAverageGroundtrack(double newTrack, TimeSpan span) override;
  void setAverageGroundspeed(double speed, TimeSpan span) override;
  void setSmoothedAcceleration(const Vector3& value, double time) override {
    acceleration = value, sampleTime = time;
  }
  void setSmoothedMagneticField(const Vector3& value, double time) override {
    field = value, sampleTime = time;
  }
  void setDeltaRotation(const DeltaRotation& increment) override { increments.addSample(increment); }

  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) override;
  std::optional<Reference> calculateRotationMatrix() override;
  Vector3 getAxisReliability() const override { return {1, 0.1, 1}; }
  bool usableForGyroCalibration() const override { return true; }

 private:
  bool isMovingAlongTrack() const;

  std::optional<Vector3> acceleration, field;
  double sampleTime = 0;  // that the smoothed values stand for
  double track = 0;
  std::optional<double> trackTime, lastTimeMoving;
  DeltaRotationList increments{10};
};
