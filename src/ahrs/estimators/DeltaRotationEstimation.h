#pragma once

#include "ahrs/estimators/GroundSpeedEstimation.h"
#include "ahrs/estimators/parts/TrackRate.h"

// Works out the attitude in the middle of the last two seconds, and brings it up to date with the gyro. The
// automatic mode uses this estimator in flight.
class DeltaRotationEstimation : public GroundSpeedEstimation {
 public:
  void setAverageGroundtrack(double track, TimeSpan span) override;
  void setLastSpeeds(const TimeSeries<double>& lastSpeeds, bool isKnown) override {
    speeds = lastSpeeds;
    isWindKnown = isKnown;
  }
  void forgetFixes() override;
  void prepareCalculations() override;
  std::optional<Reference> calculateRotationMatrix() override;

 private:
  bool isSpeedChangeFromWind();

  bool isWindKnown = false;
  TrackRate trackRate;
  std::optional<double> lastTimeTurning;
};
