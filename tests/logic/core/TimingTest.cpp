/*
 * Checks the clocks against each other, and the helpers that divide, format and extrapolate. The
 * clock tests run in real time and leave room for a busy machine; the others are handed their
 * times and numbers and so don't depend on when they run.
 */
#include <gtest/gtest.h>

#include <climits>
#include <cmath>
#include <ctime>
#include <numbers>

#include "core/math/Numbers.h"
#include "core/time/HumanReadableTime.h"
#include "core/time/RemainingTimeCalculator.h"
#include "core/time/Timing.h"

namespace {

TEST(Timing, BothClocksRunTogether) {
  const std::uint64_t before = getMilliSecs();
  delay(30);
  const double seconds = getSecs();
  const std::uint64_t after = getMilliSecs();
  EXPECT_GE(after, before + 30);
  EXPECT_GE(seconds * 1000, before + 30);
  // The stamp is cut to whole milliseconds, so an earlier reading in seconds may lie up to one
  // millisecond above it.
  EXPECT_LE(seconds * 1000, after + 1);
  EXPECT_NEAR(getEpochSecs(), std::time(nullptr), 1);
}

TEST(Timing, BlinksOncePer900Milliseconds) {
  for (int i = 0; i < 10; ++i, delay(45)) {
    const std::uint64_t before = getMilliSecs();
    const double brightness = blink();
    // After a pause between the two readings the brightness would belong to a later time than the
    // stamp, so such a round is skipped. Within 2 ms the sine moves by at most 0.007, well inside
    // the tolerance.
    const bool wasInterrupted = getMilliSecs() > before + 1;
    if (wasInterrupted) continue;
    EXPECT_NEAR(brightness, std::abs(std::sin(before * std::numbers::pi / 900)), 0.03);
  }
}

TEST(Timing, DifferencesOfStampsSurviveAClockThatGoesBack) {
  EXPECT_EQ(TimeDiff(10, 5), 5);
  EXPECT_EQ(TimeDiff(5, 10), 10);
  EXPECT_EQ(TimeDiff(UINT_MAX, 0), 1);
}

TEST(Numbers, DividesTowardZero) {
  unsigned long long rest = 7;
  EXPECT_EQ(divMod(ULLONG_MAX, 1ull << 63, &rest), 1u);
  EXPECT_EQ(rest, (1ull << 63) - 1);
  // With a divisor of zero the unsigned form leaves the rest as it was, while the signed one below
  // sets it to 0.
  EXPECT_EQ(divMod(5ull, 0ull, &rest), 0u);
  EXPECT_EQ(rest, (1ull << 63) - 1);

  long long signedRest = 7;
  // The quotient is cut toward zero, and the rest comes without a sign.
  EXPECT_EQ(divMod(-7ll, 2ll, &signedRest), -3);
  EXPECT_EQ(signedRest, 1);
  EXPECT_EQ(divMod(LLONG_MIN, 1ll, nullptr), LLONG_MIN);
  EXPECT_EQ(divMod(7ll, 0ll, &signedRest), 0);
  EXPECT_EQ(signedRest, 0);
}

TEST(HumanReadableTime, CountsDaysOnlyWhenAsked) {
  EXPECT_EQ(getHumanReadableTime(0, true), L"00:00:00");
  EXPECT_EQ(getHumanReadableTime(86'399, true), L"23:59:59");
  EXPECT_EQ(getHumanReadableTime(86'400, true), L"1d 00:00:00");
  EXPECT_EQ(getHumanReadableTime(93'784, true), L"1d 02:03:04");
  EXPECT_EQ(getHumanReadableTime(360'000, false), L"100:00:00");
}

TEST(RemainingTimeCalculator, FollowsTheLatestSpeed) {
  RemainingTimeCalculator work(0, 100, 0.5);
  EXPECT_FALSE(work.hasRemainingTime());
  work.update(0.1, 101);
  work.update(0.2, 102);
  // A speed of 0.1 a second leaves 0.8 / 0.1 = 8 seconds.
  EXPECT_NEAR(work.getRemainingTime(), 8, 1e-9);
  work.update(0.9, 102.4);  // too soon
  work.update(0.2, 110);    // no progress
  EXPECT_NEAR(work.getRemainingTime(), 8, 1e-9);

  // Ten seconds after the middle of the last sample, the old speed 0.1 has a tenth of the weight of the new
  // one, 0.02.
  work.update(0.2 + 19 * 0.02, 121);
  // This is 0.42 / 0.028 = 15 seconds. The new speed is 0.38 in the 19 seconds since 102, as the
  // two refused updates have not moved the last sample.
  EXPECT_NEAR(work.getRemainingTime(), 0.42 / (0.9 * 0.02 + 0.1 * 0.1), 1e-6);
  work.update(1, 130);
  EXPECT_FALSE(work.hasRemainingTime());
}

}  // namespace
