/*
 * Smooths the velocity told by each fix, takes the acceleration from its change, and carries the
 * last position on with both. The acceleration fades exponentially, so a turn isn't flown on for
 * ever.
 */
#include "devices/autopilot/DeadReckoning.h"

#include <algorithm>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"

static constexpr int neededFixes = 3;

void DeadReckoning::addFix(ChartPosition position, double track, double groundSpeedKnots, double now) {
  constexpr double usualInterval = 1;
  // Two earlier times are made up at the usual interval: a first fix at 10 s gets the time 8.5,
  // and the next ones at 11 and 12 s get 9.5 and 10.5.
  if (fixCount == 0) {
    lastTime = now - usualInterval;
    timeBefore = lastTime - usualInterval;
  }
  // The sentences of one fix may come in two frames: the middle of two times goes on evenly then too.
  const double time = (lastTime + timeBefore) / 2;
  const double radians = track / degreesPerRadian;
  const Vector told =
      Vector(std::sin(radians), 0, std::cos(radians)) * (groundSpeedKnots * units::metresPerSecondPerKnot);
  const Vector before = velocity.get().value_or(told);
  const Vector change = velocity.add(told, time) - before;
  acceleration = time > velocityTime ? change / (time - velocityTime) : Vector();

  velocityTime = time;
  timeBefore = lastTime;
  lastTime = now;
  lastPosition = position;
  fixCount = std::min(fixCount + 1, neededFixes);
}

std::optional<DeadReckoning::Prediction> DeadReckoning::predict(double now) const {
  if (fixCount < neededFixes) return std::nullopt;
  constexpr double leftAfterASecond = 0.85;
  const double decayTime = -1 / std::log(leftAfterASecond);
  const double elapsed = now - lastTime, gone = 1 - std::exp(-elapsed / decayTime);
  const Vector gainInTheEnd = acceleration * decayTime;
  // The fading acceleration integrated twice. With 1 m/s² the decay time is 6.15 s; after one
  // second this adds 0.92 m/s and 0.47 m.
  const Vector way = (*velocity.get() + gainInTheEnd) * elapsed - gainInTheEnd * (decayTime * gone);
  const Vector velocityNow = *velocity.get() + gainInTheEnd * gone;
  return Prediction{fromLocalFrame(lastPosition, way),
                    velocityNow.getLength() / units::metresPerSecondPerKnot};
}
