#include <gtest/gtest.h>

#include <cmath>

#include "sensors/data/Pressure_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"
#include "sensors/manager/VerticalSpeedFilter.h"

namespace {

// Near sea level 1 hPa is 8.43 m in the standard atmosphere: 44330 / (5.255 * 1000) at 1000 hPa, less the
// thinning.
constexpr double metresPerHectopascal = 8.41;

TEST(VerticalSpeedFilter, HalvesTheDifferenceInTwoSeconds) {
  VerticalSpeedFilter filter;
  VerticalSpeed_Data speed(4, 1);
  filter.update(nullptr, &speed, 10);
  EXPECT_EQ(filter.getVerticalSpeed(), 4);
  speed = {0, 2};
  filter.update(nullptr, &speed, 12);
  EXPECT_NEAR(filter.getVerticalSpeed().value(), 2, 1e-12);
  filter.update(nullptr, &speed, 12.9);  // nothing new
  EXPECT_NEAR(filter.getVerticalSpeed().value(), 2, 1e-12);
  speed = {NAN, 3};
  filter.update(nullptr, &speed, 13);
  EXPECT_NEAR(filter.getVerticalSpeed().value(), 2, 1e-12);
}

TEST(VerticalSpeedFilter, FollowsThePressure) {
  VerticalSpeedFilter filter(true);
  const VerticalSpeed_Data unused(9, 9);
  const auto measure = [&](double pressure, bool isInside, std::uint32_t milliseconds, double now) {
    const Pressure_Data data(pressure, isInside, milliseconds);
    filter.update(&data, &unused, now);
    return filter.getVerticalSpeed();
  };
  EXPECT_FALSE(measure(1000, false, 1000, 1));
  EXPECT_NEAR(measure(999.9, false, 1500, 1.5).value(), metresPerHectopascal * 0.1 / 0.5, 0.01);
  const double climb = filter.getVerticalSpeed().value();
  EXPECT_NEAR(measure(999.9, false, 4000, 4).value(), climb / 2, 1e-9);  // level for 2.5 s

  EXPECT_NEAR(measure(990, true, 4100, 4.1).value(), climb / 2, 1e-9)
      << "the cabin's pressure is another one";
}

TEST(VerticalSpeedFilter, ForgetsTheOldPlaceWhenAReplayJumps) {
  VerticalSpeedFilter filter, fromPressure(true);
  const auto replay = [&](double speed, double pressure, std::uint32_t milliseconds, double now) {
    const VerticalSpeed_Data told(speed, milliseconds);
    const Pressure_Data measured(pressure, false, milliseconds);
    filter.update(nullptr, &told, now);
    fromPressure.update(&measured, nullptr, now);
  };
  replay(5, 900, 60000, 1);
  replay(5, 899, 60500, 1.5);
  EXPECT_TRUE(fromPressure.getVerticalSpeed());
  for (const std::uint32_t place : {1000u, 90000u}) {  // back, and far ahead
    replay(0, 1000, place, 2);
    EXPECT_EQ(filter.getVerticalSpeed(), 0);
    EXPECT_FALSE(fromPressure.getVerticalSpeed());
    replay(5, 999, place + 1000, 3);
    EXPECT_NEAR(fromPressure.getVerticalSpeed().value(), metresPerHectopascal, 0.02);
    replay(5, 999, place + 900, 3.1);  // a datagram that was overtaken
    EXPECT_TRUE(fromPressure.getVerticalSpeed());
  }
}

TEST(VerticalSpeedFilter, FollowsASenderWhoseTimeStampStandsStill) {
  VerticalSpeedFilter filter, fromPressure(true);
  double hectopascals = 1000;
  for (double now = 0; now < 60; now += 0.04) {
    const bool isClimbing = now < 30;
    if (isClimbing) hectopascals -= 0.02;
    const VerticalSpeed_Data told(isClimbing ? 4 : 0, 7);
    const Pressure_Data measured(hectopascals, false, 7);
    filter.update(nullptr, &told, now);
    fromPressure.update(&measured, nullptr, now);
    if (!(now > 25 && isClimbing) && now < 55) continue;
    EXPECT_NEAR(filter.getVerticalSpeed().value(), isClimbing ? 4 : 0, 0.1) << now;
    EXPECT_NEAR(fromPressure.getVerticalSpeed().value(), isClimbing ? metresPerHectopascal / 2 : 0, 0.1)
        << now;
  }
}

TEST(VerticalSpeedFilter, IsKnownFromTheFirstSpeedWhileThereIsASource) {
  VerticalSpeedFilter filter;
  filter.update(nullptr, nullptr, 1);
  EXPECT_FALSE(filter.getVerticalSpeed());
  const VerticalSpeed_Data speed(4, 1);
  filter.update(nullptr, &speed, 2);
  EXPECT_TRUE(filter.getVerticalSpeed());
  filter.update(nullptr, nullptr, 3);
  EXPECT_FALSE(filter.getVerticalSpeed());

  VerticalSpeedFilter fromPressure(true);
  Pressure_Data pressure(1000, false, 1000);
  fromPressure.update(&pressure, nullptr, 1);
  EXPECT_FALSE(fromPressure.getVerticalSpeed()) << "one pressure makes no speed";
  pressure = {999, false, 2000};
  fromPressure.update(&pressure, nullptr, 2);
  EXPECT_TRUE(fromPressure.getVerticalSpeed());
}

}  // namespace
