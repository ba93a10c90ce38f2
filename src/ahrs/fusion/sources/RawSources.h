#pragma once

#include <memory>
#include <vector>

#include "ahrs/fusion/sources/IRawSource.h"

struct FusionMessage;

// What all sources have measured, at one moment.
struct RawReadings {
  std::optional<Vector3> acc, gyro, mag, uncalibratedMag;
  std::optional<Matrix3x3> gyroAttitude;
  std::optional<DeltaRotation> increment;  // ending at that moment
  std::optional<double> pressure, temperature;
  ReadingSums sums;

  const IRawSource* fixSource = nullptr;  // null while none has a fix
  GPS_Data fix;
  std::string nmea;
  bool areAllConnected = true;
};

// The fusion's sources. All motion comes from the internal one. The fix comes from the external one while
// that has one.
class RawSources {
 public:
  // `external` may be null.
  RawSources(std::unique_ptr<IRawSource> internal, std::unique_ptr<IRawSource> external);

  // The message gains a line for each link that has come or gone.
  const RawReadings& read(double now, FusionMessage& message);
  IRawSource& getInternal() const { return *sources.back().source; }

 private:
  struct Entry {
    std::unique_ptr<IRawSource> source;
    std::optional<bool> isConnected;  // nothing before the first look
  };

  static bool checkConnection(Entry& entry, FusionMessage& message);
  void readFix(const IRawSource& source);
  void readMotion(double now);

  std::vector<Entry> sources;
  RawReadings readings;
};
