/*
 * Writes what is known of the battery as the text of the details box. toText joins the parts;
 * without a measured charge speed it ends after the state and fill.
 */
#include "panels/readouts/BatteryDetails.h"

#include <cmath>

#include "core/text/Strings.h"
#include "sensors/manager/BatteryMonitor.h"

static std::string describeState(int state, double fill) {
  if (state == BatteryMonitor::NOT_FOUND) return "unknown";
  const char* change = state == BatteryMonitor::DISCHARGING ? "not charging" : "charging";
  return convertToString(int(fill * 100 + 0.5)) + "%\n" + change + "\n";
}

static std::string describeDuration(double seconds) {
  // Rounded before it is split, so the minutes stay below 60: 7190 s are 120 minutes, thus 2 hours
  // 0 min.
  const int minutes = std::lround(seconds / 60);
  return convertToString(minutes / 60) + " hours " + convertToString(minutes % 60) + " min";
}

static std::string describeChange(double fill, double speed) {
  constexpr double leastSpeed = 1e-6, secondsPerHour = 3600;
  if (speed > leastSpeed)
    return "Charging with: " + convertToString(speed * 100) +
           " % per second\nTime until fully charged: " + describeDuration((1 - fill) / speed);
  // With fill 0.5 and speed -0.0001 this gives 36 % per hour and 5000 s, or 1 hours 23 min. Speeds
  // near zero are left out, as dividing by them would give absurdly long times.
  if (speed < -leastSpeed)
    return "Discharging with: " + roundToString(speed * -100 * secondsPerHour, 2) +
           " % per hour\nTime remaining: " + describeDuration(fill / -speed);
  return "";
}

std::wstring BatteryDetails::toText() const {
  std::string text = "Battery Status: " + describeState(state, fill);
  if (chargeSpeed)
    text += "\nLast measurement (" + roundToString(minutesSinceMeasurement, 2) + " minutes ago):\n" +
            describeChange(fill, *chargeSpeed);
  return convertStringToWString(text);
}
