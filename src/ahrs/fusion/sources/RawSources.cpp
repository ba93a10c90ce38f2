/*
 * Polls the sources in order and merges them into one record, which the next `read` overwrites, so
 * a caller that holds the reference sees it change. Each source stays locked from its turn in the
 * loop until the motion has been read, which makes the readings belong together.
 */
#include "ahrs/fusion/sources/RawSources.h"

#include "ahrs/FusionMessage.h"
#include "ahrs/fusion/gnss/Fixes.h"

RawSources::RawSources(std::unique_ptr<IRawSource> internal, std::unique_ptr<IRawSource> external) {
  // First in the list, so that its fix wins. Its state is still unknown, so the first look gives a
  // message either way; the internal source starts as connected and gives none until it is lost.
  if (external) sources.push_back({std::move(external), std::nullopt});
  sources.push_back({std::move(internal), true});
}

const RawReadings& RawSources::read(double now, FusionMessage& message) {
  readings.fixSource = nullptr;
  readings.fix = {};
  readings.areAllConnected = true;
  for (Entry& entry : sources) {
    entry.source->receiveAndLockData(now);
    if (!checkConnection(entry, message))
      readings.areAllConnected = false;
    else if (!readings.fixSource)
      readFix(*entry.source);
  }
  readMotion(now);
  for (Entry& entry : sources) entry.source->unlock();
  return readings;
}

bool RawSources::checkConnection(Entry& entry, FusionMessage& message) {
  constexpr int readingTime = 30000;
  const bool isConnected = entry.source->isConnected();
  if (isConnected != entry.isConnected)
    message.add({(isConnected ? "Connection established: " : "Connection lost: ") + entry.source->getName(),
                 readingTime, !isConnected});
  entry.isConnected = isConnected;
  return isConnected;
}

void RawSources::readFix(const IRawSource& source) {
  readings.nmea = source.getRawNMEA();
  // Also replaces the record of a source before it that had no fix.
  readings.fix = source.getGPS().value_or(GPS_Data());
  if (isFix(readings.fix)) readings.fixSource = &source;
}

void RawSources::readMotion(double now) {
  IRawSource& internal = getInternal();
  readings.acc = internal.getAcc();
  readings.gyro = internal.getGyro();
  readings.mag = internal.getMag();
  readings.uncalibratedMag = internal.getUncalibratedMag();
  readings.gyroAttitude = internal.getGyroAttitude();
  readings.pressure = internal.getPressure();
  readings.temperature = internal.getTemperature();
  readings.sums = internal.getUncalibratedSums();
  readings.increment = internal.takeIncrement();
  if (auto& increment = readings.increment) {
    // Must come before endTime is overwritten. An increment from 0 to 0.05, read at 100, becomes
    // 99.95 to 100.
    increment->startTime = now - (increment->endTime - increment->startTime);
    increment->endTime = now;
  }
}
