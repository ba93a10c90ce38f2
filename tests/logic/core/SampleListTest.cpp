/*
 * Feeds short series of timed samples into lists and compares what is left and what is derived
 * with values worked out by hand. A list takes a start value and its time, an optional list for
 * the integral and one for the derivative, then the spacing and the width of its smoothing.
 * Samples added to a list run on into those two, and taking one back undoes it in the integral as
 * well. FIFOBuffer is tested alone at the end.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <limits>
#include <vector>

#include "core/math/FIFOBuffer.h"
#include "core/math/SampleList.h"

namespace {

using List = SampleList<double, double>;
using Vector = irr::core::vector3d<double>;

// The spacing of 0.001 lies far below the times between the samples here, so a child keeps what
// its parent passes on.
std::unique_ptr<List> child(double spacing = 0.001) {
  return std::make_unique<List>(0, 0, nullptr, nullptr, spacing, 10);
}

std::vector<double> timesOf(const List& list) {
  std::vector<double> times;
  for (const List::Sample& sample : list.getSamples()) times.push_back(sample.time);
  return times;
}

TEST(SampleList, KeepsTheNewestSamplesWithSpaceBetween) {
  List list(0, 1, nullptr, nullptr, 0.5, 0.5);  // three samples
  for (const double time : {1.5, 1.75, 1.75, 2.5, 3.5}) list.addSample(7, time);
  EXPECT_EQ(timesOf(list), (std::vector<double>{1.75, 2.5, 3.5}));
  // The two samples after the jump back cost the list one old sample: 1.75 leaves, and of the new
  // ones just 0.3 is left.
  list.addSample(7, 0.2);  // too close to the start of a clock that was set back
  list.addSample(7, 0.3);
  EXPECT_EQ(timesOf(list), (std::vector<double>{2.5, 3.5, 0.3}));
}

TEST(SampleList, HoldsTheNewestWhateverTheSettings) {
  const double nothing = std::numeric_limits<double>::quiet_NaN();
  struct Case {
    double spacing, width;
  };
  // The exact comparisons also hold with a width of 1: the start value lies ten widths back and
  // weighs exp(-50), about 2e-22, which vanishes in a double beside 5.
  for (const Case& c : {Case{1, 0}, {1, -1}, {0, 0}, {1, 0.1}, {0.1, nothing}, {-1, 1}}) {
    List list(1, 0, nullptr, child(), c.spacing, c.width);
    list.addSample(5, 10);
    EXPECT_EQ(list.getLastValue(), 5) << c.spacing << ' ' << c.width;
    EXPECT_EQ(list.getBlurredValue(), 5);
    EXPECT_EQ(list.getBlurredTime(), 10);
  }
}

TEST(SampleList, SmoothsWithTheNewestAsTheHeaviest) {
  SampleList<Vector> list({0, 0, 0}, 0, nullptr, nullptr, 0.1, 2);
  list.addSample({1, -2, 0}, 2);
  // It is 0.607, so the start value 0 pulls X from 1 down to 0.622 and the time from 2 to 1.245.
  const double weight = std::exp(-0.5);  // one width back
  const Vector smooth = list.getBlurredValue();
  EXPECT_NEAR(smooth.X, 1 / (1 + weight), 1e-12);
  EXPECT_NEAR(smooth.Y, -2 / (1 + weight), 1e-12);
  EXPECT_NEAR(list.getBlurredTime(), 2 / (1 + weight), 1e-12);

  list.addSample({9, 9, 9}, 4);
  EXPECT_GT(list.getBlurredValue().X, 3);
  EXPECT_TRUE(list.popLastSample());
  EXPECT_NEAR(list.getBlurredValue().X, 1 / (1 + weight), 1e-12);
}

TEST(SampleList, OneStrayTimeDoesNotEndTheSmoothing) {
  List list(0, 100, nullptr, nullptr, 0.1, 1);
  list.addSample(1, 101);
  list.addSample(50, 3);
  list.addSample(1, 101.5);
  // The start value is 0 and counts in the divisor alone. If the sum ended at the stray time, 98.5
  // back, it would miss both older samples and give 1.
  const double first = std::exp(-0.5 * 1.5 * 1.5), second = std::exp(-0.5 * 0.25);
  EXPECT_NEAR(list.getBlurredValue(), (1 + second) / (1 + second + first), 1e-12);
}

TEST(SampleList, FeedsSlopeAndSum) {
  List list(0, 0, child(), child(), 0.1, 10);
  list.addSample(4, 2);
  list.addSample(6, 3);
  // The slope is (6 - 4) / (3 - 2), stamped halfway between the two times. The sum adds
  // trapezoids: (0 + 4) / 2 * 2 = 4 and (4 + 6) / 2 * 1 = 5.
  EXPECT_EQ(list.getDerivative()->getLastValue(), 2);
  EXPECT_EQ(list.getDerivative()->getLastTime(), 2.5);
  EXPECT_EQ(list.getIntegral()->getLastValue(), 4 + 5);
  EXPECT_EQ(list.getIntegral()->getLastTime(), 3);

  EXPECT_TRUE(list.popLastSample());
  EXPECT_EQ(list.getIntegral()->getLastValue(), 4);
  EXPECT_TRUE(list.popLastSample());
  EXPECT_FALSE(list.popLastSample());
  EXPECT_EQ(list.getCount(), 1);
}

TEST(SampleList, AnglesTurnTheShortWay) {
  List track(179, 0, nullptr, child(), 0.1, 10, true);
  track.addSample(-179, 2);
  // From 179 to -179 it is 2 degrees across the turn, in 2 seconds, and not -358.
  EXPECT_EQ(track.getDerivative()->getLastValue(), 1);
  auto turn = std::make_unique<SampleList<Vector>>(Vector(), 0, nullptr, nullptr, 0.1, 10);
  SampleList<Vector> attitude({179, 0, -179}, 0, nullptr, std::move(turn), 0.1, 10, true);
  attitude.addSample({-179, 2, 179}, 2);
  EXPECT_EQ(attitude.getDerivative()->getLastValue(), Vector(1, 1, -1));
}

TEST(SampleList, FollowsANewSmoothing) {
  List list(0, 0, nullptr, nullptr, 1, 10);
  for (int time = 2; time <= 20; time += 2) list.addSample(time, time);
  list.setSmoothing(1, 1);
  // The new setting shortens the list with the next sample, when nine old ones leave at once.
  EXPECT_EQ(list.getCount(), 11);
  list.addSample(22, 22);
  EXPECT_EQ(timesOf(list), (std::vector<double>{18, 20, 22}));
}

TEST(FIFOBuffer, ReadsFromTheNewest) {
  FIFOBuffer<double> buffer(3, 0);
  buffer.add(1);
  EXPECT_EQ(buffer[0], 1);
  EXPECT_EQ(buffer[1], 0);
  for (const double value : {2, 3, 4}) buffer.add(value);
  EXPECT_EQ(buffer[0], 4);
  EXPECT_EQ(buffer[1], 3);
  EXPECT_EQ(buffer[2], 2);
}

}  // namespace
