#pragma once

#include "ahrs/estimators/AGroundSpeedEstimation.h"
#include "ahrs/estimators/parts/TrackRate.h"

// Looks at the last two seconds, and brings the attitude in their middle up to date with the gyro. The
// automatic mode flies on it.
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
