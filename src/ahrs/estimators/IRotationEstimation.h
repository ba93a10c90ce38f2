#pragma once

#include <optional>

#include "ahrs/estimators/parts/AttitudeMath.h"
#include "ahrs/estimators/parts/DeltaRotationList.h"
#include "ahrs/estimators/parts/TimeSeries.h"
#include "ahrs/fusion/gnss/GPS_Filter.h"
#include "sensors/ISensor.h"

// The attitude that an estimator has found: the gyro's attitude is pulled towards it.
struct Reference {
  Matrix3x3 attitude;
  bool isTrustworthy = false;  // else it is the best guess with what there is
};

struct AttitudeWarnings {
  // For an estimator that is as good as the fixes, once it has all that it needs.
  static AttitudeWarnings followGNSS(ISensor::WarningLevel gnss, bool hasAcceleration, bool isReady = true) {
    return {hasAcceleration && isReady ? gnss : ISensor::UNRELIABLE, gnss, ofAcceleration(hasAcceleration)};
  }
  static ISensor::WarningLevel ofAcceleration(bool isThere) {
    return isThere ? ISensor::GOOD : ISensor::WRONG;
  }

  ISensor::WarningLevel attitude = ISensor::WRONG, heading = ISensor::WRONG, acceleration = ISensor::WRONG;
};

// One way to find the attitude without the gyro's drift. Every estimator is fed in every pass, so that it is
// ready when its turn comes; each takes what it needs. Units are metres, seconds on the fusion's clock, and
// radians for rates, but degrees for tracks.
class IRotationEstimation {
 public:
  // How far a guess lies from the measured values, each from -1 to 1.
  struct Hypothesis {
    double accelerationWeight = 0, speedWeight = 0;
  };

  virtual ~IRotationEstimation() = default;

  // ---- settings ----
  virtual void setFallbackSpeed(double /*speed*/) {}
  // The width over which fixes are smoothed, in their periods.
  virtual void setSmoothedPeriods(double /*periods*/) {}
  void setErrorKeptPerSecond(double share) { errorKeptPerSecond = share; }

  // ---- with each new fix; the span is the one that the value stands for ----
  // In the earth's axes, with gravity's counterforce: (0, 9.81, 0) in steady flight.
  virtual void setAverageLift(const Vector3& /*lift*/, TimeSpan) {}
  virtual void setAverageVelocity(const Vector3& /*velocity*/, TimeSpan) {}
  virtual void setAverageGroundtrack(double /*track*/, TimeSpan) {}
  virtual void setAverageGroundspeed(double /*speed*/, TimeSpan) {}
  // The speeds of the last seconds: through the air while the wind is known, else over the ground.
  virtual void setLastSpeeds(const TimeSeries<double>& /*speeds*/, bool /*isWindKnown*/) {}
  // Called before the first fix after a gap, or of another receiver: its difference from the fix before is no
  // acceleration.
  virtual void forgetFixes() {}

  // ---- in each pass, of the sensors that are there; in the aircraft's axes ----
  void setIterationTime(double time) { now = time; }
  void setGPSFilterResult(GPS_Filter::FilterResult result) { isFixRejected = result == GPS_Filter::REJECTED; }
  virtual void setGPSFilterRating(GPS_Filter::QualityRating) {}
  virtual void setAcceleration(const Vector3& /*acceleration*/, double /*time*/) {}
  virtual void setMagneticField(const Vector3& /*field*/, double /*time*/) {}
  virtual void setRotationRate(const Vector3& /*rate*/, double /*time*/) {}
  // Smoothed, with the earlier time that they stand for.
  virtual void setSmoothedAcceleration(const Vector3& /*acceleration*/, double /*time*/) {}
  virtual void setSmoothedMagneticField(const Vector3& /*field*/, double /*time*/) {}
  virtual void setSmoothedRotationRate(const Vector3& /*rate*/, double /*time*/) {}
  virtual void setDeltaRotation(const DeltaRotation&) {}

  // ---- of the chosen estimator, in this order ----
  // Learns how good the fixes are, and tells how good its own results are.
  virtual void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) = 0;
  // The work that all calculations of a pass share.
  virtual void prepareCalculations() {}
  virtual void setHypothesis(const Hypothesis&) {}
  // Nothing where the estimator can't even guess.
  virtual std::optional<Reference> calculateRotationMatrix() = 0;
  // The share of a disagreement with the gyro that shall be left after a second.
  virtual double getErrorKeptPerSecond() const { return errorKeptPerSecond; }
  // For each axis, from 0 to 1: how far a drift against the reference is the gyro's fault.
  virtual Vector3 getAxisReliability() const { return {}; }
  virtual bool usableForGyroCalibration() const { return false; }
  // True for an estimator that reads no magnetometer, and without new fixes only repeats what the last ones
  // told.
  virtual bool dependsOnFixes() const { return false; }

 protected:
  // The axis reliability of estimators that need the fixes for every axis.
  Vector3 getReliabilityOfFix() const { return isFixRejected ? Vector3(0.1, 0, 0) : Vector3(1, 1, 1); }
  // The axis reliability of estimators that may have to take the heading from the magnetometer, which is
  // easily disturbed.
  static Vector3 getReliabilityOfHeading(bool isFromTrack, bool isGnssGood) {
    return isFromTrack ? Vector3(1, 1, 1) : Vector3(1, 0.1, isGnssGood ? 1 : 0.5);
  }

  double now = 0;
  bool isFixRejected = true;

 private:
  double errorKeptPerSecond = 0;
};
