#pragma once

#include <optional>
#include <string>

// What is known of the battery.
struct BatteryDetails {
  int state;                          // a state of BatteryMonitor
  double fill;                        // 0 to 1
  std::optional<double> chargeSpeed;  // fill per second
  double minutesSinceMeasurement;     // since chargeSpeed was measured

  std::wstring toText() const;
};
