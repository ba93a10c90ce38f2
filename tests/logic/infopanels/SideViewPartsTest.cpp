/*
 * Checks the computing parts of the side view without any gui: the height scale, the altitude
 * labels and the thinning of the planned course to a few points. Most cases fill a small profile
 * by hand and compare exact results.
 */
#include <gtest/gtest.h>

#include "core/units/UnitConverter.h"
#include "infopanels/side/AltitudeHandles.h"
#include "infopanels/side/CourseRuns.h"
#include "infopanels/side/ProfileScale.h"
#include "procedures/profile/SideProfile.h"

TEST(ProfileScale, TheCeilingLeavesRoomAboveGroundAndAircraftAndStaysInBounds) {
  // A wanted ceiling counts only above the least room needed, so 0 yields 700. Without any height
  // the result is still 1, and an endless wish ends at 100100.
  const struct {
    float lowest, highest;
    double aircraft, wanted, ceiling;
  } cases[] = {{100, 500, 0, 0, 700}, {100, 500, 900, 0, 1200},        {100, 500, 900, 5000, 5000},
               {0, 0, -400, 0, 1},    {100, 500, 0, INFINITY, 100100}, {100, 500, 1e12, 0, 100100}};
  for (const auto& [lowest, highest, aircraft, wanted, ceiling] : cases) {
    SideProfile profile(2, 1, 1000);
    profile.lowest = lowest;
    profile.highest = highest;
    EXPECT_EQ(ProfileScale::limitCeiling(wanted, profile, aircraft), ceiling);
  }
}

TEST(ProfileScale, TicksStandAtWholeThousandsOfFeet) {
  // 1234 to 2200 metres are 4049 to 7218 feet. The larger range below widens the step to 6000
  // feet.
  EXPECT_EQ(ProfileScale({{}, 2, 1234, 2200}).getTicksInFeet(), std::vector({5000, 6000, 7000}));
  EXPECT_EQ(ProfileScale({{}, 2, 0, 10000}).getTicksInFeet(),
            std::vector({1000, 7000, 13000, 19000, 25000, 31000}));
}

TEST(AltitudeHandles, TellTheAltitudeInThePilotsUnit) {
  EXPECT_EQ(AltitudeHandles::describe(1000, units::UnitConverter(true)), L"3281");
  EXPECT_EQ(AltitudeHandles::describe(1000, units::UnitConverter(false)), L"1000");
  EXPECT_EQ(AltitudeHandles::describe(std::nullopt, units::UnitConverter(true)), L"Auto");
}

TEST(CourseRuns, KeepOnlyTheirEndsAndTheirBends) {
  SideProfile profile(12, 1, 1000);
  profile.plannedAltitudes = {500, 500, 500, 600, 700, 700, 700, 700, 0, 300, 200, 100};
  profile.highlights = {0, 0, 0, 0, 0, 0, 1, 1, 0, 0, 0, 0};
  // Sample 3 lies on the straight climb from 2 to 4 and is dropped. A new highlight starts a new
  // run, and the altitude 0 at sample 8 belongs to none.
  EXPECT_EQ(findCourseRuns(profile),
            std::vector<CourseRun>({{false, {0, 2, 4, 5}}, {true, {6, 7}}, {false, {9, 11}}}));
}

TEST(CourseRuns, AGentleClimbBeginsWhereItDoes) {
  SideProfile profile(1000, 1, 1000);
  // Each step climbs just 0.08, too little to stand out alone, yet the bend must be found within
  // 10 samples of 500.
  for (int i = 0; i < 1000; ++i) profile.plannedAltitudes[i] = 500 + 0.08f * float(std::max(i - 500, 0));
  const std::vector<int> samples = findCourseRuns(profile).at(0).samples;
  ASSERT_EQ(samples.size(), 3u);
  EXPECT_NEAR(samples[1], 500, 10);
}
