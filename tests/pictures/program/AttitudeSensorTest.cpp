// The real program with the sensor unit.
#include <gtest/gtest.h>

#include <cmath>

#include "support/MenuTaps.h"
#include "support/OwnNetwork.h"
#include "support/Pictures.h"
#include "support/Program.h"
#include "support/SensorUnit.h"

namespace {

using irr::video::IImage;

// The mode comes last because it completes the open line of configMode.
void setUpHorizon(const ProgramHome& home, const std::string& mode) {
  writeFile(home / "data/config.ini",
            "major = 3\nminor = 0\nSensorCount = 2\nD1 = 1\nPanelCount = 1\n[P0]\nFactoryIndex = 0\n"
            "ViewPortTX = 1\nViewPortTY = 1\n[S1]\nFactoryIndex = 0\nconfigMode = " +
                mode);
}

// The bank that the picture shows; NaN without a horizon.
double readBank(const IImage& image) {
  constexpr int skyInTheRing = 0x0B3D6B;
  // In a right bank the sky leans to the left, so the direction is negated: sky at -30 degrees
  // means a bank of 30. NaN stays NaN.
  return -directionOf(image, {400, 240}, 170, skyInTheRing);
}

TEST(ProgramAttitude, TheHorizonFollowsTheUnitThroughAPowerCut) {
  SKIP_WITHOUT_OWN_NETWORK();
  const ProgramHome home;
  setUpHorizon(home, "GYROLUX");
  // Being optional, the unit can be destroyed for the power cut and built again at the same
  // address while the program runs on.
  std::optional<SensorUnit> unit(UnitAddress{});
  unit->keepSending(SensorUnit::SENSORS, SensorUnit::attitude(30));
  Program program(home, {"800", "512"});
  ASSERT_TRUE(program.waitForWindow());
  // A comparison with NaN is false, so this also waits for the horizon to appear.
  ASSERT_TRUE(program.waitForPicture([](const IImage& image) { return std::abs(readBank(image) - 30) < 3; }));

  unit.reset();
  EXPECT_TRUE(program.waitForPicture([](const IImage& image) { return std::isnan(readBank(image)); }));
  // The new bank differs from the old one, so a leftover picture of 30 degrees cannot pass for the
  // unit's return.
  unit.emplace(UnitAddress{}).keepSending(SensorUnit::SENSORS, SensorUnit::attitude(-20));
  EXPECT_TRUE(program.waitForPicture([](const IImage& image) { return std::abs(readBank(image) + 20) < 3; }));
  EXPECT_EQ(program.close(), 0) << program.output();
}

TEST(ProgramAttitude, TheCalibrationScreenShowsTheTabletAndSurvivesTheWindowsEnd) {
  SKIP_WITHOUT_OWN_NETWORK();
  const ProgramHome home;
  setUpHorizon(home, "GYROLUX");
  SensorUnit unit(UnitAddress{});
  // The horizon's own attitude stays level while this second record says 30 degrees, so the
  // tablet's tilt in the picture cannot come from the horizon's data.
  const Bytes leftSideDown = SensorUnit::frame(0, Bytes(6) + image(0., 0., 30.));
  unit.keepSending(SensorUnit::SENSORS, SensorUnit::attitude(0) + leftSideDown);
  Program program(home, {"800", "512"});
  ASSERT_TRUE(program.waitForWindow());
  ASSERT_TRUE(program.waitForPicture([](const IImage& image) { return std::abs(readBank(image)) < 3; }));
  program.click(400, 420);  // removes the messages
  ASSERT_TRUE(tapMenuEntry(program, L"Calibrate"));

  constexpr int skyOnTheTablet = 0x1477CC;
  EXPECT_TRUE(program.waitForPicture([](const IImage& image) {
    return std::abs(directionOf(image, {634, 138}, 25, skyOnTheTablet) + 30) < 3;
  }));
  EXPECT_EQ(program.close(), 0) << program.output();
  // The frame is looked for after the program has ended, because closing the window with the
  // calibration screen still open must not suppress it. One such frame is expected.
  EXPECT_TRUE(waitUntil(
      [&] { return unit.countReceived(SensorUnit::SENSORS, SensorUnit::frame(0, bytes("0200"))) == 1; }));
}

}  // namespace
