#pragma once

#include "ahrs/estimators/AGroundSpeedEstimation.h"
#include "ahrs/estimators/parts/TrackRate.h"

// The attitude in the middle of the last two seconds: steady, and a second late. The automatic mode flies on
// it.
class DeltaRotationEstimation : public AGroundSpeedEstimation {
 public:
  void setAverageGroundtrack(double track, TimeSpan span) override;
  void calculateMultiPassConstants() override;
  std::optional<Reference> calculateRotationMatrix() override;

 private:
  bool isSpeedChangeFromWind();

  TrackRate trackRate;
  std::optional<double> lastTimeTurning;
};
