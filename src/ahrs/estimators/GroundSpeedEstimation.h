#pragma once

#include "ahrs/estimators/TurnWindowEstimation.h"

// A turn-window estimator that takes the speed from the fixes. Its heading is the track while the aircraft
// moves, else the magnetometer's.
class GroundSpeedEstimation : public TurnWindowEstimation {
 public:
  void setAverageGroundspeed(double speed, TimeSpan span) override { speeds.add(speed, span.getMiddle()); }
  void setAverageGroundtrack(double track, TimeSpan span) override {
    directions.add(directionOfTrack(track), span.getMiddle());
  }
  // The speed after a gap is about that before it, but the track may be any.
  void forgetFixes() override { directions = TimeSeries<Vector3>(TurnWindow::reach); }
  void setWarningLevels(AttitudeWarnings& levels, ISensor::WarningLevel gnss) override;
  Vector3 getAxisReliability() const override { return getReliabilityOfHeading(usesTrack, isGnssGood); }

 protected:
  // After the last fix, the speed goes on changing as before only while the fixes are good.
  double getSpeedAt(double time) const { return isGnssGood ? speeds.extrapolate(time) : speeds.at(time); }
  // Once a pass, after `firstSpeed` and `lastSpeed` have been set to the speeds at the window's ends.
  void chooseHeadingSource();
  // The attitude now, worked out from the gravity that was felt in the middle of the window.
  Matrix3x3 calcAttitude(const Vector3& gravity) const;

  TimeSeries<double> speeds{TurnWindow::reach};
  double firstSpeed = 0, lastSpeed = 0;
  bool isGnssGood = true;

 private:
  TimeSeries<Vector3> directions{TurnWindow::reach};
  std::optional<double> lastTimeGood;
  bool usesTrack = false;
  double middleTrack = 0;
};
