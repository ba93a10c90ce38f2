#pragma once

#include "ahrs/estimators/parts/TimeSeries.h"
#include "ahrs/fusion/gnss/FixTrail.h"
#include "ahrs/fusion/gnss/IGPS_Subfilter.h"
#include "core/math/SampleList.h"

// Compares the force that the fixes tell with the one that the accelerometer felt. Only the sizes of the
// forces count, so the filter needs no attitude.
class FeltForce_Subfilter : public IGPS_Subfilter {
 public:
  // `tolerance` is in m/s², for fixes a second apart. When fixes come faster, the same error in metres makes
  // a far larger one in the acceleration.
  explicit FeltForce_Subfilter(double tolerance) : tolerance(tolerance) {}

  void setRelativeAcceleration(const Vector3& acceleration, double time) { felt.add(acceleration, time); }
  bool accept(double now, const GPS_Data& fix) override;
  void reset() override;
  GPS_Filter::QualityRating getGPSQualityRating() const override { return rating; }

 private:
  bool fitsFeltForce(double now, const GPS_Data& fix, double period);
  void rateDirection(const Vector3& plumbLine);

  double tolerance;
  FixTrail trail;
  TimeSeries<Vector3> felt{10};
  SampleList<Vector3> plumbLines{{}, 0, nullptr, nullptr, 0.05, 1};  // worked out from the fixes
  std::optional<Vector3> lastDirection;
  double lastCall = 0;
  GPS_Filter::QualityRating rating = GPS_Filter::GOOD;
};
