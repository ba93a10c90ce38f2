#pragma once

#include "ahrs/estimators/parts/DeltaRotationList.h"
#include "ahrs/estimators/parts/TimeSeries.h"

// What gyro and accelerometer have measured within a span of the last two seconds. Together with the speeds
// at the span's ends, this tells gravity from the aircraft's own acceleration, also that of a turn.
class TurnWindow {
 public:
  static constexpr double reach = 2;  // seconds

  void addAcceleration(const Vector3& acceleration, double time) { accelerations.add(acceleration, time); }
  void addIncrement(const DeltaRotation& increment) { increments.addSample(increment); }
  bool hasAcceleration() const { return !accelerations.isEmpty(); }
  bool hasBothSensors() const { return hasAcceleration() && increments.hasReceived(); }

  // Goes through all samples, so that the functions below cost little. No later span may begin earlier.
  void moveTo(TimeSpan newSpan) {
    span = newSpan;
    rotation = increments.integrate(span.from, span.to, span.from);
    halfRotation = halfOf(rotation);
    rotationSince = increments.carryForward({}, span.getMiddle());
    meanAcceleration = accelerations.calcMean(span).value_or(meanAcceleration);
  }

  TimeSpan getSpan() const { return span; }
  const Matrix3x3& getRotation() const { return rotation; }
  // Gravity in the aircraft's axes at the middle of the span, from the speeds at the span's ends.
  Vector3 calcGravity(double firstSpeed, double lastSpeed) const {
    return meanAcceleration + calcPathAcceleration(halfRotation, firstSpeed, lastSpeed, span.getLength());
  }
  // The attitude now, had the aircraft faced north in the middle of the span, with this gravity there.
  Matrix3x3 calcAttitude(const Vector3& gravity) const { return attitudeOfGravity(gravity) * rotationSince; }

 private:
  TimeSeries<Vector3> accelerations{reach};
  DeltaRotationList increments{reach};
  TimeSpan span{0, reach};
  Matrix3x3 rotation, halfRotation, rotationSince;
  Vector3 meanAcceleration = restingAcceleration;
};
