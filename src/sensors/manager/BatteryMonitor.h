#pragma once

#include <optional>
#include <string>

#include "core/math/SampleList.h"

class IMessages;

// The battery of the computer that the program runs on. Tells the pilot when external power is lost and when
// the battery runs low.
class BatteryMonitor {
 public:
  enum State { NOT_FOUND = 0, DISCHARGING = 1, EXTERNAL_POWER = 2 };

  // `powerFolder` is where the system describes its power supplies.
  BatteryMonitor(IMessages& messages, double now, std::string powerFolder = "/sys/class/power_supply/");

  // Once a frame, with the seconds of the program's clock. Looks at the battery once a second.
  void update(double now);

  State getState() const { return state; }
  double getFill() const { return fill; }  // 0 to 1
  // `speed` becomes the change of the fill per second. False, and `speed` unchanged, until the fill has
  // changed.
  bool getChargeSpeed(double& speed) const;
  double getLastMeasurementTime() const;  // seconds of the program's clock; 0 before the first

 private:
  void read();
  void addMeasurement(double now);
  void reportPower(State before);
  void reportFill(double before);

  IMessages& messages;
  std::string powerFolder;
  double lastReading;
  State state = NOT_FOUND;
  double fill = 0;
  std::optional<SampleList<double>> fills;  // the fill at each of its changes
};
