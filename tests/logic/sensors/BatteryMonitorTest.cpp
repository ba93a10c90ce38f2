/*
 * Plays a battery with two small text files and checks what the monitor reads from them and which
 * messages it shows. A test rewrites the files and then calls the monitor with a time of its own.
 * The monitor remembers its last look, so these times must grow by more than a second for a change
 * to be seen.
 */
#include <gtest/gtest.h>

#include "sensors/manager/BatteryMonitor.h"
#include "support/Sensors.h"
#include "support/TempFolder.h"

namespace {

class BatteryMonitorTest : public testing::Test {
 protected:
  void setBattery(const std::string& status, const std::string& capacity) {
    std::filesystem::create_directories(folder.path() / "CMB0");
    writeFile(folder / "CMB0/status", status + "\n");
    writeFile(folder / "CMB0/capacity", capacity + "\n");
  }
  void readAt(double seconds) { battery.update(seconds); }

  TempFolder folder;
  MessagesOnScreen messages;
  // 100 is the time at the start, so the first look comes only after 101.
  BatteryMonitor battery{messages, 100, folder / ""};
};

TEST_F(BatteryMonitorTest, WithoutABatteryNothingIsKnown) {
  readAt(102);
  double speed = 5;
  EXPECT_EQ(battery.getState(), BatteryMonitor::NOT_FOUND);
  EXPECT_EQ(battery.getFill(), 0);
  EXPECT_FALSE(battery.getChargeSpeed(speed));
  EXPECT_EQ(battery.getLastMeasurementTime(), 0);
  EXPECT_TRUE(messages.all.empty());
}

TEST_F(BatteryMonitorTest, LooksOnceASecond) {
  setBattery("Discharging", "80");
  readAt(101);
  EXPECT_EQ(battery.getFill(), 0);
  readAt(101.1);
  EXPECT_EQ(battery.getFill(), 0.8);
  setBattery("Full", "81");
  // Only 0.9 s after the look at 101.1, so the new files are not read yet.
  readAt(102);
  EXPECT_EQ(battery.getFill(), 0.8);
  readAt(102.2);
  EXPECT_EQ(battery.getFill(), 0.81);
  EXPECT_EQ(battery.getState(), BatteryMonitor::EXTERNAL_POWER);
}

TEST_F(BatteryMonitorTest, TheChargeSpeedNeedsTwoMeasurements) {
  double speed = 0;
  setBattery("Discharging", "50");
  readAt(110);
  readAt(112);
  EXPECT_FALSE(battery.getChargeSpeed(speed));
  setBattery("Discharging", "49");
  readAt(115);
  ASSERT_TRUE(battery.getChargeSpeed(speed));
  // The fill fell by 0.01 between 110, when 50 % was first seen, and 115. The look at 112 found no
  // change and doesn't restart the time.
  EXPECT_NEAR(speed, -0.01 / 5, 1e-9);
  EXPECT_EQ(battery.getLastMeasurementTime(), 115);
}

TEST_F(BatteryMonitorTest, LostPowerIsToldUntilItIsBack) {
  setBattery("Charging", "50");
  readAt(110);
  EXPECT_TRUE(messages.all.empty());
  setBattery("Discharging", "50");
  readAt(112);
  EXPECT_EQ(messages.getText(), L"\nExternal power lost.\n");
  EXPECT_LT(messages.all.begin()->second.milliseconds, 0);
  readAt(114);
  EXPECT_EQ(messages.all.size(), 1u);
  setBattery("Charging", "50");
  readAt(116);
  EXPECT_TRUE(messages.all.empty());
}

TEST_F(BatteryMonitorTest, ALowBatteryIsToldForEachPercent) {
  setBattery("Discharging", "16");
  readAt(110);
  // Running on the battery from the first look is no loss of power, and 16 % is just above the
  // limit for a warning.
  EXPECT_TRUE(messages.all.empty());
  setBattery("Discharging", "15");
  readAt(112);
  EXPECT_EQ(messages.getText(), L"\nLow Battery: 15%\n");
  messages.all.clear();
  // Still 15 %, so the message that was cleared must not come again.
  readAt(114);
  EXPECT_TRUE(messages.all.empty());
}

}  // namespace
