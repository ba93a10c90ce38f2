/*
 * In each pass, a fix with a new stamp is smoothed, judged and, if accepted, made the base for the
 * motion, the wind and the estimators; then the record is moved on from it to the present. Ages
 * are counted from `now`, which is set at the start of the pass. The count of fixes in a row
 * guards the reckoning: it is full only while a motion exists, and a gap, a new source, a standing
 * receiver or an impossible motion sets it back to zero.
 */
#include "ahrs/fusion/gnss/WorkerGPSStage.h"

#include <utility>

#include "ahrs/fusion/FusionSettings.h"
#include "ahrs/fusion/gnss/FeltForce_Subfilter.h"
#include "ahrs/fusion/gnss/Fixes.h"
#include "ahrs/fusion/worker/RotationEstimators.h"
#include "core/Logger.h"

static constexpr double smoothingSeconds = 1.0 / 3;
// A receiver at 1 Hz may miss one fix.
static constexpr double longestPause = 2, reckoningReach = 2.5;
// It takes so many fixes in a row to know an acceleration.
static constexpr int fixesForReckoning = 3;
static constexpr double taxiKnots = 5;
static constexpr int fewestSatellites = 4;

// A timeout of 500 ms keeps a fix usable for 1.5 s; from 667 ms on, the limit is 2 s.
WorkerGPSStage::WorkerGPSStage(const FusionSettings& settings, double now)
    : usesFilter(settings.useGPSFilter),
      oldestUsable(std::min(longestPause, 3 * (settings.timeout / 1000.0))),
      now(now),
      lowPass(smoothingSeconds),
      arrival(now) {
  auto owned = std::make_unique<FeltForce_Subfilter>(settings.accTolerance * units::gravity);
  // The filter owns the subfilter and has no way to drop a single one, so this pointer lasts as
  // long as the filter.
  subfilter = owned.get();
  filter.addSubFilter(std::move(owned));
}

// `time` must run on the same clock as that of `processFix`, because the forces are averaged over
// spans between arrivals.
void WorkerGPSStage::feelAcceleration(const Vector3& acceleration, double time) {
  if (usesFilter) subfilter->setRelativeAcceleration(acceleration, time);
}

void WorkerGPSStage::processFix(const IRawSource* source, const GPS_Data& polled, double time,
                                RotationEstimators& estimators) {
  now = time;
  if (source && source != lastSource) changeSource(source, estimators);
  // After a change of source the last stamp is empty, so the new receiver's first fix is judged
  // even if its stamp equals the old one.
  if (source && std::exchange(lastPolledStamp, polled.timeStamp) != polled.timeStamp)
    judge(polled, estimators);
  for (const auto& estimator : estimators) {
    estimator->setGPSFilterResult(result);
    estimator->setGPSFilterRating(filter.getGPSQualityRating());
  }
  if (fix) reckon();
}

// Two receivers never quite agree: the step from one to the other is no motion.
void WorkerGPSStage::changeSource(const IRawSource* source, RotationEstimators& estimators) {
  writeLog("Change of gps source\n");
  lastSource = source;
  lastPolledStamp.reset();
  lowPass = GPSLowPassFilter(smoothingSeconds);
  filter.reset();
  forgetMotion(estimators);
}

void WorkerGPSStage::forgetMotion(RotationEstimators& estimators) {
  for (const auto& estimator : estimators) estimator->forgetFixes();
  motion.reset();
  verticalSpeed.reset();
  fixesInARow = 0;
}

void WorkerGPSStage::judge(const GPS_Data& polled, RotationEstimators& estimators) {
  const GPS_Data smoothed = lowPass.filter(polled);
  const bool wasRejected = result == GPS_Filter::REJECTED;
  result = usesFilter ? filter.filter(smoothed, now) : GPS_Filter::ACCEPTED;
  // Otherwise the refused fix would pull the next smoothed positions towards it.
  if (result == GPS_Filter::REJECTED) lowPass.popLast();
  if (result != GPS_Filter::ACCEPTED) return;
  if (wasRejected) fixesInARow = 0;
  accept(smoothed, estimators);
}

void WorkerGPSStage::accept(const GPS_Data& smoothed, RotationEstimators& estimators) {
  // Asks the age of the previous fix, so it must come before `arrival` is renewed.
  if (isLost())
    forgetMotion(estimators);  // whatever was flown in the gap would be taken for one step's acceleration
  fix = record = smoothed;
  arrival = now;
  trackRate.add(fix->groundTrack, fix->timeStamp / 1000.0);
  if (!motion) {
    motion.emplace(*fix, now);
  } else if (motion->add(*fix, now)) {
    // The first fix only creates the motion, so three more that move are needed. The count stops
    // there, which lets the other methods test for equality.
    fixesInARow = std::min(fixesInARow + 1, fixesForReckoning);
    // The wind needs this fix's velocity, the speeds need the wind, and the estimators need the
    // speeds, hence this order.
    wind.add(motion->getLevelVelocity(), now);
    motion->setWind(wind.get());
    for (const auto& estimator : estimators) motion->tell(*estimator);
    if (fixesInARow == fixesForReckoning) verticalSpeed = motion->getVelocity().Y;
  } else {
    // The receiver holds its position: there is nothing to reckon.
    fixesInARow = 0;
    verticalSpeed = 0;
  }
}

void WorkerGPSStage::reckon() {
  const bool canReckon = fixesInARow == fixesForReckoning && isComplete() && !isLost();
  // Without reckoning the record keeps its place and only its time goes on.
  if (canReckon && !motion->reckon(record, getAge())) fixesInARow = 0;
  // Counted from the fix, because the record's own time has already been moved on by earlier
  // passes.
  extrapolateTime(record, *fix, std::uint32_t(std::llround(getAge() * 1000)));
}

bool WorkerGPSStage::isComplete() const {
  constexpr double uselessDilution = 5;
  return fix && fix->fixQuality != 0 && fix->status != 0 && fix->satellites >= fewestSatellites &&
         fix->pdop < uselessDilution && fix->altitudeAvailable && (fix->groundTrackAvailable || isSlow());
}

bool WorkerGPSStage::isUsable() const { return isComplete() && getAge() <= oldestUsable; }

bool WorkerGPSStage::isSlow() const { return getGroundSpeed() < taxiKnots; }

// Before the first fix the age counts from the start, so the warning comes after 2 s without one.
bool WorkerGPSStage::isBad() const {
  if (getAge() > longestPause) return true;
  // At up to 5 knots, a poor fix with enough satellites gives no warning.
  return fix && !isUsable() && (fix->satellites < fewestSatellites || fix->groundSpeedKnots > taxiKnots);
}

// Between 2 and 2.5 s the fix already counts as bad, but the position may still be reckoned.
bool WorkerGPSStage::isLost() const { return !fix || getAge() > reckoningReach; }
