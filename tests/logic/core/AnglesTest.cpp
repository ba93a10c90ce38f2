/*
 * Checks the helpers that fold angles into a range, take differences across the seam, and read
 * heading, pitch and roll from the aircraft's axes. The attitude tests work backwards: axesAt()
 * builds the axes from known angles, and the functions have to find these angles again.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "core/math/Angles.h"

namespace {

using irr::core::vector3df;

TEST(Angles, FoldsIntoEachRange) {
  struct Case {
    double angle, to360, to180, latitude;
  };
  // A latitude beyond a pole comes down the other side, so 100 becomes 80 and 190 becomes -10. The
  // value 180 stays positive in the range to 180.
  const Case cases[] = {{0, 0, 0, 0},           {190, 190, -170, -10}, {-10, 350, -10, -10},
                        {360, 0, 0, 0},         {725, 5, 5, 5},        {100, 100, 100, 80},
                        {-100, 260, -100, -80}, {-725, 355, -5, -5},   {180, 180, 180, 0}};
  for (const Case& c : cases) {
    EXPECT_DOUBLE_EQ(Angle0to360(c.angle), c.to360) << c.angle;
    EXPECT_DOUBLE_EQ(Angle180(c.angle), c.to180) << c.angle;
    EXPECT_DOUBLE_EQ(wrapLatitude(c.angle), c.latitude) << c.angle;
  }
  // Adding 360 to so small a negative number rounds to exactly 360, which is outside the half-open
  // range.
  EXPECT_LT(Angle0to360(-1e-20), 360);
  EXPECT_EQ(Angle0to360Inclusive(360), 360);
  EXPECT_EQ(Angle0to360Inclusive(720), 0);
  EXPECT_EQ(Angle180(irr::core::vector3d<double>(190, -10, 360)), irr::core::vector3d<double>(-170, -10, 0));
}

TEST(Angles, DifferencesTakeTheShortWay) {
  // The first angle minus the second, with its sign; headingDiff drops the sign.
  EXPECT_EQ(AngleDiff(10, 350), 20);
  EXPECT_EQ(AngleDiff(350, 10), -20);
  EXPECT_EQ(headingDiff(10, 350), 20);
  EXPECT_EQ(headingDiff(350, 10), 20);
  // 539 is 179 after one turn, which is 2 degrees from -179 across the date line.
  EXPECT_EQ(longitudeDiff(-179, 539), 2);
  // The middle lies at the seam, where pi and -pi are the same direction, hence the absolute
  // value.
  EXPECT_NEAR(std::abs(lerpAngle(-3.1, 3.1, 0.5)), M_PI, 1e-9);
  EXPECT_NEAR(lerpAngle(1, 2, 0), 1, 1e-12);
  EXPECT_NEAR(lerpAngle(1, 2, 1), 2, 1e-12);
}

// The aircraft's axes at a heading, then pitched up, then rolled to the right.
struct Axes {
  vector3df forward, up;
};
Axes axesAt(double heading, double pitch, double roll) {
  const double h = heading * M_PI / 180, p = pitch * M_PI / 180, r = roll * M_PI / 180;
  const vector3df forward(std::sin(h) * std::cos(p), std::sin(p), std::cos(h) * std::cos(p));
  const vector3df levelUp(-std::sin(h) * std::sin(p), std::cos(p), -std::cos(h) * std::sin(p));
  const vector3df right(std::cos(h), 0, -std::sin(h));
  // The forward axis is deliberately not of unit length, since the results must not depend on it.
  return {forward * 3.f, levelUp * static_cast<float>(std::cos(r)) + right * static_cast<float>(std::sin(r))};
}

TEST(Angles, ReadsTheAttitudeFromTheAxes) {
  // The pitches stay short of vertical, where heading and roll can't be told apart.
  for (const double heading : {0., 45., 170., 271.})
    for (const double pitch : {-60., 0., 5., 80.})
      for (const double roll : {-80., -30., 0., 60.}) {
        const Axes axes = axesAt(heading, pitch, roll);
        EXPECT_NEAR(CalcHeading(axes.forward, axes.up), heading, 1e-3);
        EXPECT_NEAR(CalcIndicatedPitch(axes.forward, axes.up), pitch, 1e-3);
        EXPECT_NEAR(CalcIndicatedRoll(axes.forward, axes.up), roll, 1e-2);
      }
}

TEST(Angles, PitchRunsOnThroughALoop) {
  // Beyond 90 degrees the up axis points downwards, which tells 135 from 45. The result goes on to
  // 269 instead of jumping back.
  for (const double pitch : {0., 45., 89., 91., 135., 180., 225., 269.}) {
    const Axes axes = axesAt(30, pitch, 0);
    EXPECT_NEAR(CalcIndicatedPitch(axes.forward, axes.up), pitch, 1e-3);
  }
  const vector3df north(0, 0, 1), down(0, -1, 0);
  EXPECT_NEAR(CalcIndicatedRoll(north, down), 180, 1e-6);
}

}  // namespace
