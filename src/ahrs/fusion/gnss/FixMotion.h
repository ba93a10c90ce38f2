#pragma once

#include <optional>

#include "ahrs/estimators/parts/TurnWindow.h"
#include "core/math/SampleList.h"
#include "sensors/data/GPS_Data.h"

class IRotationEstimation;

// The velocity and the acceleration that the fixes of one receiver tell, in the earth's axes, and where they
// will take the aircraft. Times are those at which the fixes arrived.
class FixMotion {
 public:
  FixMotion(const GPS_Data& firstFix, double now);

  // False, and nothing changes, when the aircraft hasn't moved.
  bool add(const GPS_Data& newFix, double now);
  // The level velocity of the last fix, not smoothed.
  Vector3 getLevelVelocity() const { return levelVelocities.getLastValue(); }
  // After `add`: works out the speeds through the air, or without a wind those over the ground.
  void setWind(const std::optional<Vector3>& wind);
  // After `setWind`: tells the estimator of that fix.
  void tell(IRotationEstimation& estimator) const;

  const Vector3& getVelocity() const { return velocity; }
  double getVelocityTime() const { return accelerationSpan.to; }
  // Moves the record to where the aircraft is so many seconds after the last fix. False, and the record
  // stays, when no aircraft moves like that.
  bool reckon(GPS_Data& record, double seconds) const;

 private:
  GPS_Data fix;
  TimeSpan fixSpan, accelerationSpan;
  Vector3 velocity, acceleration;                                // only the first is smoothed
  std::optional<SampleList<Vector3>> velocities, accelerations;  // from the second fix on
  TimeSeries<Vector3> levelVelocities{TurnWindow::reach};
  TimeSeries<double> speeds{TurnWindow::reach};
  bool isWindKnown = false;
};
