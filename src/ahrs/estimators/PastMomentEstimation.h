#pragma once

#include "ahrs/estimators/IRotationEstimation.h"
#include "ahrs/estimators/parts/TimeSeries.h"

// Works out the attitude at one moment, so long ago that the fixes before and after it have arrived. The
// acceleration of a turn at that moment is speed times turn rate. The gyro brings the attitude up to date.
class PastMomentEstimation : public IRotationEstimation {
 public:
  void setAverageGroundspeed(double speed, TimeSpan span) override { speeds.add(speed, span.getMiddle()); }
  void setAverageGroundtrack(double track, TimeSpan span) override;
  void setAcceleration(const Vector3& value, double time) override {
    addSmoothed(accelerations, value, time);
  }
  void setMagneticField(const Vector3& value, double time) override { addSmoothed(fields, value, time); }
  void setRotationRate(const Vector3& value, double time) override { addSmoothed(rates, value, time); }
  void setDeltaRotation(const DeltaRotation& increment) override { increments.addSample(increment); }

  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) override;
  std::optional<Reference> calculateRotationMatrix() override;
  // The further the gyro had to turn the reference to bring it up to date, the weaker the reference pulls.
  double getErrorKeptPerSecond() const override;
  Vector3 getAxisReliability() const override { return getReliabilityOfHeading(usesTrack, isGnssGood); }
  bool usableForGyroCalibration() const override { return true; }

 private:
  static constexpr double lag = 2.75;  // seconds

  // Along the flight path.
  struct Motion {
    double speed = 0, thrust = 0;
  };

  static void addSmoothed(TimeSeries<Vector3>& series, const Vector3& value, double time);
  void watchFixes();
  Motion calcMotion(double time) const;

  TimeSeries<double> speeds{lag};
  TimeSeries<Vector3> directions{lag}, accelerations{lag}, fields{lag}, rates{lag};
  DeltaRotationList increments{lag};
  std::optional<double> lastFixTime, fixesFlowSince;
  bool areFixesSteady = false, isGnssGood = false, usesTrack = false;
  double carriedAngle = 0;
};
