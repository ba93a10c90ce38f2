/*
 * Drains the sensors' samples in each pass, drops broken numbers and keeps the latest reading of
 * each kind. Readings and sums stay as measured; the getters apply biases, offset and matrix, so a
 * new calibration works at once on a reading that is already there. Rotation is different: it is
 * integrated sample by sample with the calibration of that moment.
 */
#include "ahrs/fusion/sources/InternalRawDataSource.h"

#include <utility>

// Beyond the range of any sensor. NaN fails these tests too.
static constexpr double largestAcceleration = 1000, largestRate = 100, largestField = 1e6;
static constexpr double longestSample = 2;  // seconds

static bool isWithin(const Vector3& vector, double limit) { return vector.getLength() < limit; }

static bool isSound(GPS_Data& fix) {
  return fix.isPlausible() && std::abs(fix.latitude) <= 90 && std::abs(fix.longitude) <= 360;
}

InternalRawDataSource::InternalRawDataSource(std::unique_ptr<IMotionSensors> sensors, int timeOutMilliseconds)
    : sensors(std::move(sensors)), timeOut(timeOutMilliseconds / 1000.0) {}

void InternalRawDataSource::receiveAndLockData(double time) {
  constexpr int mostSamples = 1000;  // a flood mustn't hold up the pass
  mutex.lock();
  now = time;
  for (int i = 0; sensors && i < mostSamples; ++i) {
    std::optional<Raw_Data> sample = sensors->takeSample();
    if (!sample) break;
    take(*sample);
  }
}

void InternalRawDataSource::take(Raw_Data& sample) {
  const double seconds = sample.deltaEnd - sample.deltaStart;
  if (sample.accAvailable && isWithin(sample.acc, largestAcceleration)) {
    // Stamped with the pass's time, not the sample's, so the time-out runs on the fusion's clock.
    acc = {sample.acc, now};
    sums.addAcceleration(sample.acc);
  }
  // A span that is negative, NaN or over 2 seconds would spoil the attitude, so its rate is
  // dropped altogether.
  if (sample.gyroAvailable && isWithin(sample.gyro, largestRate) && seconds >= 0 &&
      seconds <= longestSample) {
    gyro = {sample.gyro, now};
    sums.addRate(sample.gyro, seconds);
    turn(installation * (sample.gyro + gyroBias), seconds);
  }
  if (sample.magAvailable && isWithin(sample.mag, largestField)) mag = {sample.mag, now};
  if (sample.gpsAvailable && isSound(sample.gpsData)) {
    fix = {sample.gpsData, now};
    nmea = std::move(sample.nmea);
  }
}

void InternalRawDataSource::turn(const Vector3& rate, double seconds) {
  const Matrix3x3 rotation = rotationOfVector(rate * seconds);
  attitude = attitude * rotation;
  increment.rotation = increment.rotation * rotation;
  // Only the end moves, so the difference of the times is the sum of the samples' spans.
  increment.endTime += seconds;
}

std::optional<Vector3> InternalRawDataSource::getAcc() const {
  const std::optional<Vector3> measured = whileValid(acc);
  if (!measured) return {};
  // Changes the length and not the direction: 9.7 with a bias of 0.1 becomes 9.8.
  return installation * (*measured + directionOf(*measured) * lengthBias);
}

std::optional<Vector3> InternalRawDataSource::getGyro() const {
  if (!whileValid(gyro)) return {};
  return installation * (*gyro.value + gyroBias);
}

std::optional<Vector3> InternalRawDataSource::getMag() const {
  if (!whileValid(mag)) return {};
  return installation * (*mag.value + magOffset);
}

std::optional<Matrix3x3> InternalRawDataSource::getGyroAttitude() const {
  if (!whileValid(gyro)) return {};
  return attitude;
}

std::optional<DeltaRotation> InternalRawDataSource::takeIncrement() {
  // The rotation isn't cleared here, so it is handed out once the gyro is valid again.
  if (!whileValid(gyro)) return {};
  return std::exchange(increment, {});
}
