/*
 * Runs one pass of the fusion: it reads the sensors, brings the fix stage, the smoothing and the
 * estimators up to date, lets the keeper correct the gyro's attitude with their estimate, and then
 * fills the results. The input steps come first because the estimate rests on them, and the keeper
 * in turn needs the estimate. The publishing methods are const and write only to the results of
 * the pass. A record that can't be filled stays empty, and a quality that no method sets keeps its
 * initial WRONG and failed.
 */
#include "ahrs/fusion/worker/FusionWorker.h"

using enum ISensorData::Type;

// Rounds to whole milliseconds, so 12.3456 s becomes 12346. The conversion to 32 bits wraps around
// after some 49.7 days.
static std::uint32_t stampOf(double seconds) { return std::uint32_t(std::llround(seconds * 1000)); }

// Members are initialised in the order of their declaration, so `sources` must stay declared
// before `keeper`, which takes its internal source from the member and not from the emptied
// parameter.
FusionWorker::FusionWorker(const FusionSettings& settings, const RotationEstimationFactories& factories,
                           RawSources givenSources, const SensorCalibration& calibration, double now)
    : settings(settings),
      sources(std::move(givenSources)),
      gnss(settings, now),
      smoothed(settings),
      estimators(factories, settings),
      keeper(sources.getInternal(), settings, calibration, now) {}

FusionResults FusionWorker::runPass(double now) {
  FusionResults data;
  data.time = now;
  const RawReadings& readings = sources.read(now, data.message);

  if (readings.acc) gnss.feelAcceleration(*readings.acc, now);
  gnss.processFix(readings.fixSource, readings.fix, now, estimators);
  smoothed.add(readings, now);
  for (const auto& estimator : estimators) smoothed.tell(*estimator, readings, now);

  const Estimate estimate = estimators.estimate(situation.update(gnss.isUsable(), gnss.isSlow(), now),
                                                gnss.getWarning(), gnss.isLost());
  // Runs in every mode, even where its attitude isn't published, as the keeper also learns the
  // calibration.
  const std::optional<Matrix3x3> gyroAttitude =
      keeper.update(readings, estimate, smoothed.getJerk(), gnss, now);

  publishFix(data);
  // Must come before `publishAttitude`, which reads from the raw record whether there is a gyro
  // and a magnetometer.
  publishReadings(data, readings);
  publishTurnRate(data, readings.gyro && settings.ahrsEnabled);
  // Where the gyro is used but the keeper has no attitude, none is published: the estimator's
  // guess doesn't step in.
  const bool usesGyro = readings.gyro && settings.estimationMode != FusionSettings::ESTIMATOR_ALONE;
  if (!settings.ahrsEnabled)
    publishTrackAsAttitude(data);
  else if (readings.acc)
    publishAttitude(data, usesGyro ? gyroAttitude : estimate.bestGuess, estimate);
  return data;
}

void FusionWorker::publishFix(FusionResults& data) const {
  constexpr int renewedWithin = 2000;  // milliseconds: the warning goes soon after its cause
  if (gnss.isBad()) data.message.add({"Warning: Bad gps / Low pose accuracy.", renewedWithin, true});
  data.isFixReliable = !gnss.isBad();
  // Set before the first return, so that these types have a level even without a fix.
  for (const auto type : {GPS, POSITION, ALTITUDE, GROUND_SPEED, VERTICAL_SPEED})
    data.qualities[type] = {gnss.getWarning(), gnss.isLost()};
  if (!gnss.getFix()) return;

  const GPS_Data &fix = *gnss.getFix(), &record = gnss.getRecord();
  data.gps = record;
  data.position.emplace(record.longitude, record.latitude, record.timeStamp);
  if (fix.speedAvailable) data.groundSpeed.emplace(fix.groundSpeedKnots, fix.timeStamp);
  // Without an altitude, the vertical speed is left out too.
  if (!fix.altitudeAvailable) return;
  data.altitude.emplace(record.altitudeMetres, record.timeStamp);
  if (const auto climb = gnss.getVerticalSpeed())
    data.verticalSpeed.emplace(*climb, stampOf(gnss.getVerticalSpeedTime()));
}

static void fillRawRecord(Raw_Data& raw, const RawReadings& readings, double now) {
  raw.gpsData = readings.fix;
  raw.nmea = readings.nmea;
  // A missing reading is replaced by a default value below, which looks like a measured one. Only
  // these flags tell the two apart.
  raw.gpsAvailable = readings.fixSource;
  raw.accAvailable = readings.acc.has_value();
  raw.gyroAvailable = readings.gyro.has_value();
  raw.magAvailable = readings.mag.has_value();
  raw.acc = readings.acc.value_or(Vector3());
  raw.gyro = readings.gyro.value_or(Vector3());
  raw.mag = readings.mag.value_or(Vector3());
  raw.attitude = readings.gyroAttitude.value_or(Matrix3x3());
  // Without an increment, the interval is empty: it starts and ends now.
  const DeltaRotation increment = readings.increment.value_or(DeltaRotation{{}, now, now});
  raw.delta = increment.rotation;
  raw.deltaStart = increment.startTime;
  raw.deltaEnd = increment.endTime;
}

void FusionWorker::publishReadings(FusionResults& data, const RawReadings& readings) const {
  fillRawRecord(data.raw, readings, data.time);
  data.sums = readings.sums;
  data.areAllConnected = readings.areAllConnected;
  if (smoothed.getPressure()) data.pressure.emplace(*smoothed.getPressure(), true, stampOf(data.time));
  if (readings.temperature) data.temperature.emplace(*readings.temperature, true, stampOf(data.time));
  // The last three types come from the radios, whose records `AttitudeSensor` adds.
  for (const auto type : {INSIDE_PRESSURE, INSIDE_TEMPERATURE, RAW, TRAFFIC, LOCALIZER, GLIDESLOPE})
    data.qualities[type] = {ISensor::GOOD, false};
  if (!readings.acc) return;

  const Vector3 acceleration = smoothed.getAcceleration();
  data.acceleration.emplace(acceleration.X, acceleration.Y, acceleration.Z).timeStamp = stampOf(data.time);
  data.qualities[ACCELERATION] = {ISensor::GOOD, false};
}

void FusionWorker::publishAttitude(FusionResults& data, const std::optional<Matrix3x3>& attitude,
                                   const Estimate& estimate) const {
  if (!attitude) return;
  data.attitude.emplace(*attitude).timeStamp = stampOf(data.time);
  data.heading.emplace(trackOf(attitude->getForwardVector()), stampOf(data.time));

  // Other estimators may call their guess wrong and still follow the aircraft; this one doesn't follow it.
  const bool isMadeUp = estimate.type == IRotationEstimationFactory::UNIT_MATRIX;
  // Without a gyro, the attitude is rated UNRELIABLE at best, however good the estimate.
  const ISensor::WarningLevel least = data.raw.gyroAvailable ? ISensor::GOOD : ISensor::UNRELIABLE;
  data.qualities[ATTITUDE] = {std::max(estimate.warnings.attitude, least), isMadeUp};
  const bool knowsTrack = !gnss.isLost() && !gnss.isSlow() && estimate.warnings.heading != ISensor::WRONG;
  // A magnetometer alone isn't enough: the estimator must read it as well. So in a slow aircraft
  // the heading counts with such an estimator, and is marked as failed with one that depends on
  // fixes.
  const bool knowsNorth = data.raw.magAvailable && estimate.readsMagnetometer;
  data.qualities[HEADING] = {estimate.warnings.heading, isMadeUp || !(knowsNorth || knowsTrack)};
}

// Fixes tell nothing of the attitude: its record only carries the direction.
void FusionWorker::publishTrackAsAttitude(FusionResults& data) const {
  if (!gnss.getFix() || !gnss.getFix()->groundTrackAvailable) return;
  const double track = gnss.getFix()->groundTrack;
  data.attitude.emplace(turnBy({}, track)).timeStamp = stampOf(data.time);
  data.heading.emplace(track, stampOf(data.time));
  data.qualities[HEADING] = {gnss.getWarning(), gnss.isLost() || gnss.isSlow()};
}

void FusionWorker::publishTurnRate(FusionResults& data, bool usesGyro) const {
  if (usesGyro) {
    const Vector3 rate = smoothed.getRate() * degreesPerRadian;
    // Roll is mixed in with the opposite sign. With a contribution of 0.5, rates of 3 about Y and
    // 2 about Z give 3 - 0.5 * 2 = 2 degrees per second.
    data.turnRate.emplace(rate.Y - settings.rollContribution * rate.Z, stampOf(data.time));
    data.qualities[TURN_RATE] = {ISensor::GOOD, false};
  } else if (gnss.getFix()) {
    // The track turns at another rate than the aircraft, so the level is WRONG. But the record counts while
    // the aircraft moves.
    data.turnRate.emplace(gnss.getTrackRate(), stampOf(data.time));
    data.qualities[TURN_RATE] = {ISensor::WRONG, gnss.isLost() || gnss.isSlow()};
  }
}
