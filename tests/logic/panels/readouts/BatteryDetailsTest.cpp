/*
 * Compares the battery's text with what is known: status and level, then the measured change and
 * the time it leaves, if there is any.
 */
#include <gtest/gtest.h>

#include "panels/readouts/BatteryDetails.h"
#include "sensors/manager/BatteryMonitor.h"

namespace {

TEST(BatteryDetails, TellWhatIsKnown) {
  // The level is a share, the change a share per second and the last number the minutes since
  // measuring. Losing 0.0001 per second is 36 % per hour, and 0.72 then lasts 7200 s, or 2 hours.
  // Charging the missing 0.9 at 0.0005 takes 1800 s. No change gives no time.
  for (const auto& [details, text] : {
           std::pair(BatteryDetails{BatteryMonitor::NOT_FOUND, 0, {}, 0}, L"Battery Status: unknown"),
           {{BatteryMonitor::DISCHARGING, 0.5, {}, 0}, L"Battery Status: 50%\nnot charging\n"},
           {{BatteryMonitor::DISCHARGING, 0.72, -0.0001, 1.5},
            L"Battery Status: 72%\nnot charging\n\nLast measurement (1.50 minutes ago):\n"
            L"Discharging with: 36.00 % per hour\nTime remaining: 2 hours 0 min"},
           {{BatteryMonitor::EXTERNAL_POWER, 0.1, 0.0005, 0},
            L"Battery Status: 10%\ncharging\n\nLast measurement (0.00 minutes ago):\n"
            L"Charging with: 0.05 % per second\nTime until fully charged: 0 hours 30 min"},
           // 59.7 minutes are an hour, and not "0 hours 60 min".
           {{BatteryMonitor::DISCHARGING, 0.3582, -0.0001, 0},
            L"Battery Status: 36%\nnot charging\n\nLast measurement (0.00 minutes ago):\n"
            L"Discharging with: 36.00 % per hour\nTime remaining: 1 hours 0 min"},
           {{BatteryMonitor::EXTERNAL_POWER, 1, 0.0, 0},
            L"Battery Status: 100%\ncharging\n\nLast measurement (0.00 minutes ago):\n"},
       })
    EXPECT_EQ(details.toText(), text);
}

}  // namespace
