/*
 * Decides from running sums whether the device lies still, and averages its readings over spells
 * of at least ten seconds. Each call first brings the two smoothed changes up to date; when they
 * show movement, the spell under way is dropped and a new one starts at the next rest.
 */
#include "ahrs/fusion/calibration/RestDetector.h"

#include "core/math/Angles.h"

RestDetector::Result RestDetector::detectRest(const ReadingSums& sums, bool canRest) {
  constexpr double secondsPerAverage = 10;
  follow(sums);
  if (!canRest || !isStill()) {
    restStart.reset();
    return NOT_AT_REST;
  }
  if (!restStart) restStart = sums;
  if (sums.getSecondsSince(*restStart) < secondsPerAverage) return AVERAGING;
  const std::optional<SensorBias> bias = sums.getBiasSince(*restStart);
  restStart = sums;
  if (!bias) return AVERAGING;
  found = *bias;
  return NEW_AVERAGE;
}

void RestDetector::follow(const ReadingSums& sums) {
  const auto newAcceleration = sums.getMeanAccelerationSince(latest), newRate = sums.getMeanRateSince(latest);
  // `latest` stays put until both sensors have new readings, so those of the faster one count in
  // the next mean.
  if (!newAcceleration || !newRate) return;
  const double seconds = sums.getSecondsSince(latest);
  acceleration.add(*newAcceleration, seconds);
  rate.add(*newRate, seconds);
  latest = sums;
}

bool RestDetector::isStill() const {
  return acceleration.getSize() < accThreshold && rate.getSize() * degreesPerRadian < gyroThreshold;
}

void RestDetector::Change::add(const Vector3& reading, double seconds) {
  constexpr double width = 1.25;  // seconds
  // The distance from the smoothed reading is the sum of all changes since, each fading with its age.
  smoothed += (reading - smoothed) * (1 - std::exp(-seconds / width));
  // A first reading of 9.81 that covers 0.02 s moves `smoothed` to about 0.16 and leaves a change
  // of 7.7 per second. With steady readings this fades by a factor of e every 1.25 s.
  perSecond = (reading - smoothed) / width;
}
