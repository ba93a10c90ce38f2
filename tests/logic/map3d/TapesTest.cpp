/*
 * Checks the parts of the flight display that need no screen: the texts on the tapes, the colour
 * of the clearance, the averaging of the turn rate, the search for free room and the reading of
 * the settings. Most are plain functions from a value to a text. SteadyValue and FreeRoom remember
 * earlier calls, so in their tests each line depends on those before it.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "map3d/pfd/AltitudeTape.h"
#include "map3d/pfd/FreeRoom.h"
#include "map3d/pfd/Pfd.h"
#include "map3d/pfd/SteadyValue.h"
#include "map3d/pfd/TapeTexts.h"

TEST(Tapes, WriteTheirValues) {
  const auto altitude = [](double value) {
    return writeAltitude(value).large + L'|' + writeAltitude(value).small;
  };
  // 12345 becomes 12350 and is split before its last two digits; 994 and -1250 stay in one piece.
  EXPECT_EQ(altitude(12345), L"123|50");
  EXPECT_EQ(altitude(994), L"990|");
  EXPECT_EQ(altitude(-1250), L"-1250|");
  // A difference that rounds to zero has a plus, while a vertical speed of -0.04 has no sign.
  EXPECT_EQ(writeHeightDifference(-1), L"+0");
  EXPECT_EQ(writeHeightDifference(-15), L"-20");
  EXPECT_EQ(writeVerticalSpeed(-496, true), L"-500");
  EXPECT_EQ(writeVerticalSpeed(2.004, false), L"2");
  EXPECT_EQ(writeVerticalSpeed(-0.04, false), L"0.0");
  // 359.6 rounds to 360, which is written as 0.
  EXPECT_EQ(writeDirection(359.6), L"0");
}

TEST(Tapes, TheHeadingSaysWhichNorthItCountsFrom) {
  FlightSnapshot flight;
  const auto write = [&] { return writeHeading(flight).caption + writeHeading(flight).figure; };
  EXPECT_EQ(write(), L"Mag. Heading:n/A");
  flight.magneticHeading = 88;
  EXPECT_EQ(write(), L"Mag. Heading:88");
  // Once the true heading is known it takes the place of the magnetic one, and the caption changes
  // with it.
  flight.trueHeading = 92;
  EXPECT_EQ(write(), L"True Heading:92");
}

TEST(Tapes, TheTargetsLineLeavesOutWhatIsUnknown) {
  const units::UnitConverter aviation(true), road(false);
  // 3599 seconds round to a full hour. 3930 are exactly 65.5 minutes and stay at 01:05; a second
  // more gives 01:06. 9.44 NM are 17.48 km, written without decimals, and a time of a whole week
  // is left out.
  EXPECT_EQ(writeTarget({"XXIN", 0, 9.44, 3599}, aviation), L"XXIN 9.4NM 01:00h");
  EXPECT_EQ(writeTarget({"", 0, 9.44, 3931}, road), L"17km 01:06h");
  EXPECT_EQ(writeTarget({"", 0, 12, 3930}, aviation), L"12NM 01:05h");
  EXPECT_EQ(writeTarget({"XXIN", 0, 12, 604800}, aviation), L"XXIN 12NM");
  EXPECT_EQ(writeTarget({"XXIN", {}, {}, {}}, aviation), L"XXIN");
}

TEST(Tapes, ClearanceTurnsFromRedByYellowToGreen) {
  // The values are metres: 60.96 m are 200 feet, 122 m about 400. Below zero the red stays as it
  // is.
  EXPECT_EQ(getClearanceColour(-5).color, 0xFFFF0000);
  EXPECT_EQ(getClearanceColour(60.96).color, 0xFFFFFF00);
  EXPECT_EQ(getClearanceColour(122).color, 0xFF00FF00);
}

TEST(Tapes, TheTurnRateIsAMeanThatOutlivesNoGap) {
  SteadyValue rate;
  EXPECT_EQ(rate.update(1, 100), 1);
  EXPECT_EQ(rate.update(2, 100.15), 1);
  // The shown value changes after an interval, to the mean of what came since the last change: 2
  // and 4 give 3. At 100.15 it was too early.
  EXPECT_EQ(rate.update(4, 100.3), 3);
  // A missing value empties the memory, so the 5 that follows counts alone.
  EXPECT_FALSE(rate.update({}, 100.35));
  EXPECT_EQ(rate.update(5, 100.4), 5);
  EXPECT_EQ(rate.update(9, 100.45), 5);
  // After such a long pause the waiting 9 is dropped; with it the mean would be 3.
  EXPECT_EQ(rate.update(-3, 160), -3);
}

TEST(FreeRoom, ATextTakesItsFirstFreeChoiceAndLinesLeaveItAGap) {
  using irr::core::recti;
  using Lines = std::vector<FreeRoom::Line>;
  FreeRoom room({200, 100});
  room.reserve({0, 0, 40, 100});
  const recti overEdge(180, 40, 210, 60), underTape(30, 40, 60, 60), left(64, 40, 96, 60),
      right(100, 40, 128, 60);
  // The first choice leaves the room at 200 and the second lies over the reserved strip up to 40,
  // so the third is taken and reserved.
  EXPECT_EQ(room.placeText({overEdge, underTape, right, left}), right);
  EXPECT_EQ(room.placeText({right, left}), left);
  EXPECT_FALSE(room.placeText({left, right}));

  // Placed texts interrupt a line, but the reserved strip does not. The parts keep the line's
  // direction, and the 4 pixels between the two texts are not worth a line.
  EXPECT_EQ(room.interrupt({256, 50, 0, 50}), (Lines{{256, 50, 128, 50}, {64, 50, 0, 50}}));
  EXPECT_EQ(room.interrupt({0, 30, 256, 30}), (Lines{{0, 30, 256, 30}}));
  // The diagonal enters the left text at y = 40 and leaves it at y = 60; it passes below the right
  // one.
  EXPECT_EQ(room.interrupt({48, 12, 112, 76}), (Lines{{48, 12, 76, 40}, {96, 60, 112, 76}}));
  EXPECT_EQ(room.interrupt({70, 45, 70, 55}), Lines());
}

TEST(Map3DSettings, MissingSwitchesAreOffButARangeIsNeverUseless) {
  IniFile config;
  config.setFromString("[P0]\nglider = 2\nspeedRange = 0\naltRange = 2000000000\npfdVertRatio = -1\n");
  const Map3DSettings settings = Map3DSettings::read(config, "P0");
  // Switches missing from the section are off, even terrain and lowIFR, which the expected value
  // has to turn off by name. Any number but zero, here 2, turns one on.
  EXPECT_EQ(Layers3D(settings.options), (Layers3D{.terrain = false, .glider = true, .lowIFR = false}));
  EXPECT_EQ(settings.speedRange, 40);
  EXPECT_EQ(settings.altRange, 10000);
  EXPECT_EQ(settings.pfdVertRatio, 0.3);
}
