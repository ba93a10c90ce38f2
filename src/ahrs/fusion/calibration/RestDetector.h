#pragma once

#include "ahrs/fusion/calibration/ReadingSums.h"

// Notices that the device lies still, by readings that don't change, and averages them meanwhile. It goes by
// the time that the readings cover: a busy computer takes them in by fits and starts.
class RestDetector {
 public:
  enum Result { AVERAGING, NEW_AVERAGE, NOT_AT_REST };

  // The largest changes at which the device still counts as lying still, in m/s³ and in degrees/s².
  RestDetector(double accThreshold, double gyroThreshold)
      : accThreshold(accThreshold), gyroThreshold(gyroThreshold) {}

  // `sums` are those of all readings so far. `canRest` is false where something else tells that the device
  // moves.
  Result detectRest(const ReadingSums& sums, bool canRest);
  // The sensors' bias, by the last complete average.
  const SensorBias& getRestBias() const { return found; }

 private:
  // How fast a reading changes, as a mean in which newer changes weigh more. It starts with a wild change:
  // rest is only believed once that has faded.
  class Change {
   public:
    void add(const Vector3& reading, double seconds);
    double getSize() const { return perSecond.getLength(); }

   private:
    Vector3 smoothed, perSecond;
  };

  void follow(const ReadingSums& sums);
  bool isStill() const;

  double accThreshold, gyroThreshold;
  Change acceleration, rate;
  ReadingSums latest;
  std::optional<ReadingSums> restStart;  // while it rests
  SensorBias found;
};
