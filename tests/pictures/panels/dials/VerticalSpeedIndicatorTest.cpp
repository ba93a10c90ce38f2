#include "panels/dials/VerticalSpeedIndicator.h"
#include "sensors/data/VerticalSpeed_Data.h"
#include "support/PanelFixture.h"

namespace {

class VerticalSpeedPictures : public PanelFixture {
 protected:
  // Sets the speed, and clears what the filter has stored.
  void setSpeed(double metresPerSecond) {
    IniFile config;
    config.setFromString("SensorCount = 2\nD7 = 1\n[S1]\nFactoryIndex = 0");
    context.sensors.loadSensorSettingsFromIni(&config);
    static_cast<TestSensor&>(*context.sensors.getSensorInterface(1))
        .put(VerticalSpeed_Data(metresPerSecond, 0));
    context.sensors.Update();
  }
  // Reads the needle on a circle inside the numbers. The value and its unit stand on the right.
  std::vector<double> readNeedle() {
    VerticalSpeedIndicator dial(&context);
    const double radius = 115 * 480. / 610;
    auto directions = whiteDirections(*show(dial, {100, 0, 580, 480}), {340, 240}, radius);
    std::erase_if(directions, [](double degrees) { return degrees > 70 && degrees < 125; });
    return directions;
  }
};

// From 9 o'clock; each 1500 ft/min, 7.62 m/s, halve what is left to 180 degrees.
TEST_F(VerticalSpeedPictures, TheNeedleFollowsItsLawInEitherUnit) {
  for (const char* unit : {"ft/min", "m/s"}) {
    chooseUnit("VERTICAL_SPEED", unit);
    for (const auto& [speed, direction] :
         {std::pair(0., 270.), {7.62, 0.}, {-7.62, 180.}, {2.54, 307.13}, {-15.24, 135.}}) {
      setSpeed(speed);
      const auto seen = readNeedle();
      ASSERT_EQ(seen.size(), 1) << speed;
      EXPECT_NEAR(std::remainder(seen[0] - direction, 360), 0, 0.7) << speed << " " << unit;
    }
  }
}

TEST_F(VerticalSpeedPictures, WithoutASpeedThereIsNoNeedle) { EXPECT_TRUE(readNeedle().empty()); }

}  // namespace
