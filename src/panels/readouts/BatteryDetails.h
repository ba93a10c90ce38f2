#pragma once

#include <optional>
#include <string>

// What is known of the battery.
struct BatteryDetails {
  int state;                          // of BatteryMonitor
  double fill;                        // 0 to 1
  std::optional<double> chargeSpeed;  // fill per second
  double minutesSinceMeasurement;     // of that speed

  std::wstring toText() const;
};
