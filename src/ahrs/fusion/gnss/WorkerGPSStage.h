#pragma once

#include <optional>

#include "ahrs/estimators/parts/TrackRate.h"
#include "ahrs/fusion/gnss/CirclingWind.h"
#include "ahrs/fusion/gnss/FixMotion.h"
#include "ahrs/fusion/gnss/GPSLowPassFilter.h"
#include "ahrs/fusion/gnss/GPS_Filter.h"
#include "sensors/ISensor.h"

class FeltForce_Subfilter;
class IRawSource;
class RotationEstimators;
struct FusionSettings;

// Takes the fixes through the fusion: smooths and tests them, hands them to the estimators, and works out the
// position between two of them.
class WorkerGPSStage {
 public:
  WorkerGPSStage(const FusionSettings& settings, double now);

  void feelAcceleration(const Vector3& acceleration, double time);
  // Once a pass, with the newest fix of the source. `source` is null while no source has a fix: the last one
  // then ages.
  void processFix(const IRawSource* source, const GPS_Data& polled, double time,
                  RotationEstimators& estimators);

  // The last fix that passed the filter, smoothed. Nothing before the first.
  const std::optional<GPS_Data>& getFix() const { return fix; }
  // The same fix, moved on to where the aircraft is now.
  const GPS_Data& getRecord() const { return record; }
  double getGroundSpeed() const { return fix ? fix->groundSpeedKnots : 0; }
  // Metres per second. Nothing until some fixes in a row have told a speed.
  std::optional<double> getVerticalSpeed() const { return verticalSpeed; }
  double getVerticalSpeedTime() const { return motion ? motion->getVelocityTime() : 0; }
  double getTrackRate() const { return trackRate.getRate(); }  // degrees per second

  bool isUsable() const;
  bool isSlow() const;
  // Whether the fixes are so bad that the pilot must know.
  bool isBad() const;
  // Whether the last fix is older than dead reckoning may reach.
  bool isLost() const;
  ISensor::WarningLevel getWarning() const { return isUsable() ? ISensor::GOOD : ISensor::UNRELIABLE; }

 private:
  void changeSource(const IRawSource* source, RotationEstimators& estimators);
  void forgetMotion(RotationEstimators& estimators);
  void judge(const GPS_Data& polled, RotationEstimators& estimators);
  void accept(const GPS_Data& smoothed, RotationEstimators& estimators);
  void reckon();
  bool isComplete() const;
  double getAge() const { return now - arrival; }

  const bool usesFilter;
  const double oldestUsable;  // seconds
  double now;

  const IRawSource* lastSource = nullptr;
  std::optional<std::uint32_t> lastPolledStamp;
  GPSLowPassFilter lowPass;
  GPS_Filter filter;
  FeltForce_Subfilter* subfilter;
  GPS_Filter::FilterResult result = GPS_Filter::ACCEPTED;

  std::optional<GPS_Data> fix;
  double arrival;  // of that fix; before the first, the start
  std::optional<FixMotion> motion;
  CirclingWind wind;
  int fixesInARow = 0;
  TrackRate trackRate;
  GPS_Data record;
  std::optional<double> verticalSpeed;
};
