/*
 * Checks that wind doesn't tilt the horizon of a circling aircraft. The InWind and Flight tests
 * fly a simulated glider, feed its samples to the whole fusion and compare bank and pitch with the
 * truth. The CirclingWind tests hand made-up ground velocities to the wind estimate alone, to see
 * when it may claim a wind and how exact that is. Glider flies a fixed plan of legs, so the times
 * a test passes to fly() have to add up to them.
 */
#include <gtest/gtest.h>

#include <numbers>
#include <random>

#include "ahrs/fusion/gnss/CirclingWind.h"
#include "support/FusionRig.h"
#include "support/SimulatedFlight.h"

namespace {

using Wind = SimulatedFlight::Wind;

constexpr double knot = 1852 / 3600.0;  // m/s

struct Conditions {
  double bank, knots;  // through the air
  int fixesPerSecond;
};

// Two rates, two banks and two speeds make eight conditions.
std::vector<Conditions> getAllConditions() {
  std::vector<Conditions> all;
  for (const int fixesPerSecond : {1, 5})
    for (const double bank : {30, -45})
      for (const double knots : {45, 60}) all.push_back({bank, knots, fixesPerSecond});
  return all;
}

// A glider that flies straight, circles, flies straight and circles again, and how its horizon is tilted.
class Glider {
 public:
  static constexpr double glide = 70;  // seconds

  // Flies the first straight leg of 5 seconds, so a test starts where the circling begins.
  Glider(const Conditions& conditions, int turns, Wind wind)
      : fixesPerSecond(conditions.fixesPerSecond),
        flight(planFlight(conditions, turns), conditions.knots * knot, 0) {
    flight.wind = wind;
    fly(5);
  }

  // Flies on, while the wind changes to the new one. Gives the tilts in degrees, the smallest first.
  std::vector<double> fly(double seconds, std::optional<Wind> newWind = std::nullopt) {
    const Wind before = flight.wind, after = newWind.value_or(before);
    std::vector<double> tilts;
    const long steps = std::lround(seconds / SimulatedFlight::step);
    for (long i = 1; i <= steps; ++i) {
      // The share ends at exactly 1, so the flight goes on in the new wind. The seconds must fill
      // at least one step, as callers read the last of the tilts.
      const double share = double(i) / steps;
      flight.wind = {std::lerp(before.east, after.east, share), std::lerp(before.north, after.north, share)};
      tilts.push_back(flyStep());
    }
    std::ranges::sort(tilts);
    return tilts;
  }

  // A turn takes 2 pi v / (g tan(bank)): 45 knots are 23.15 m/s, which at 30 degrees gives about
  // 25.7 seconds. The sign of the bank only tells the side, so it is dropped.
  static double secondsOfTurn(const Conditions& conditions) {
    const double radians = std::abs(conditions.bank) * std::numbers::pi / 180;
    return 2 * std::numbers::pi * conditions.knots * knot / 9.81 / std::tan(radians);
  }

 private:
  static std::vector<SimulatedFlight::Leg> planFlight(const Conditions& conditions, int turns) {
    // It takes some seconds to reach the bank.
    const double circling = turns * secondsOfTurn(conditions) + 2;
    // The last leg is practically endless, so a test can't run out of plan in the second thermal.
    return {{5}, {circling, conditions.bank}, {glide}, {1e6, conditions.bank}};
  }

  double flyStep() {
    Raw_Data sample = flight.takeSample();
    // For one position a second, only those on the full second are kept.
    if (fixesPerSecond == 1) sample.gpsAvailable &= sample.gpsData.milliseconds == 0;
    const FusionResults& data = rig.feed(sample);
    // Until the fusion gives an attitude there is nothing to compare, and the step counts as 0.
    if (!data.attitude) return 0;
    const auto [bank, pitch, heading] = SimulatedFlight::anglesOf(data.attitude->attitude);
    const auto& truth = flight.getTruth();
    return std::hypot(bank - truth.bank, pitch - truth.pitch);
  }

  int fixesPerSecond;
  FusionRig rig;
  SimulatedFlight flight;
};

// GoogleTest finds this function by the type of its argument, so it has to stay in the namespace
// of Conditions. It makes a failed case readable.
void PrintTo(const Conditions& conditions, std::ostream* out) {
  *out << conditions.bank << " degrees, " << conditions.knots << " kt, " << conditions.fixesPerSecond
       << " Hz";
}

class InWind : public testing::TestWithParam<Conditions> {};
INSTANTIATE_TEST_SUITE_P(Flight, InWind, testing::ValuesIn(getAllConditions()));

}  // namespace

TEST_P(InWind, TheHorizonIsTrueFromTheSecondTurnOnAndInTheGlideAfterIt) {
  const double turn = Glider::secondsOfTurn(GetParam());
  for (const double knots : {10, 20}) {
    Glider glider(GetParam(), 5, {0, knots * knot});
    // The first turn, with the 2 seconds it takes to roll in, is left unchecked: the wind is still
    // being learnt. The four turns after it complete the five of the plan.
    glider.fly(turn + 2);
    const std::vector<double> circling = glider.fly(4 * turn);
    // The tilts are sorted, so this is the one that 95 percent of them don't exceed; the line
    // below bounds the worst.
    EXPECT_LT(circling[circling.size() * 95 / 100], 2);
    EXPECT_LT(circling.back(), 4);
    EXPECT_LT(glider.fly(10).back(), 2.5);  // while the wings are levelled
    // In this time the wind is forgotten, which mustn't show.
    EXPECT_LT(glider.fly(Glider::glide - 10).back(), 1.5);
  }
}

TEST_P(InWind, TheNextThermalMayHaveAnother) {
  const double turn = Glider::secondsOfTurn(GetParam());
  for (const Wind& next : {Wind{}, Wind{-20 * knot, 0}}) {
    Glider glider(GetParam(), 3, {20 * knot, 0});
    // Three turns and the 2 seconds of rolling in use up the first thermal, so the wind changes
    // over exactly the glide.
    glider.fly(3 * turn + 2);
    glider.fly(Glider::glide, next);
    const std::vector<double> firstTurn = glider.fly(turn + 2);
    // The first turn is judged only if the air has become calm. After a reversal from 20 knots one
    // way to 20 the other, a change of 40, only the later turns are.
    if (next.east == 0) {
      EXPECT_LT(firstTurn.back(), 2.3);  // 1.8 if no wind had ever blown
    }
    EXPECT_LT(glider.fly(2 * turn).back(), 4);
  }
}

TEST(Flight, AWindThatChangesWhileTheAircraftCirclesIsFollowed) {
  // The last pair keeps its strength of about 20 knots and turns by some 14 degrees.
  const std::pair<Wind, Wind> changes[] = {
      {{5, 0}, {10, 0}}, {{5, 0}, {0, 0}}, {{20, 0}, {19.4, 5}}};  // knots
  for (const int fixesPerSecond : {1, 5})
    for (const auto& [first, last] : changes) {
      // A turn takes about 14.8 seconds here, so the 100 planned ones last for over 1400 and the
      // 630 seconds flown stay within the circling.
      const Conditions conditions{-45, 45, fixesPerSecond};
      Glider glider(conditions, 100, {first.east * knot, first.north * knot});
      glider.fly(2 * Glider::secondsOfTurn(conditions));
      EXPECT_LT(glider.fly(600, Wind{last.east * knot, last.north * knot}).back(), 3);
    }
}

TEST(CirclingWind, IsToldByMostOfATurnAndNotByAChangeOfSpeed) {
  struct Case {
    double turned, firstSpeed, lastSpeed;
    Vector3 wind;
    // Empty if no wind may be claimed, which differs from a wind of zero that was found.
    std::optional<Vector3> found;
  };
  const Vector3 none, strong(6, 0, -8);
  // 150 degrees are too little, and so is a straight flight whose speed grows from 25 to 45,
  // although its ground velocity changes a lot.
  const Case cases[] = {{360, 25, 25, strong, strong},
                        {150, 25, 25, strong, {}},
                        {360, 40, 25, none, none},
                        {-360, 25, 35, strong, strong},
                        {0, 25, 45, strong, {}}};
  for (const auto& [turned, firstSpeed, lastSpeed, wind, found] : cases) {
    CirclingWind learnt;
    constexpr int seconds = 20;
    for (int i = 0; i <= seconds; ++i) {
      const double share = double(i) / seconds, angle = turned * share * std::numbers::pi / 180;
      const double speed = std::lerp(firstSpeed, lastSpeed, share);
      // The velocity over the ground is the wind plus the one through the air, once a second.
      learnt.add(wind + Vector3(speed * std::sin(angle), 0, speed * std::cos(angle)), i);
    }
    ASSERT_EQ(learnt.get().has_value(), found.has_value()) << turned;
    if (found) {
      EXPECT_LT((*learnt.get() - *found).getLength(), 0.7) << turned << " " << lastSpeed;
    }
  }
}

// Along a ridge in calm air, while the speed swings in any rhythm with the turns.
TEST(CirclingWind, IsntToldByWeaving) {
  struct Weaving {
    int bank;                   // degrees, to either side
    double period, speedSwing;  // seconds, knots more and less
    int swings = 1;             // of the speed in each period
  };
  std::vector<Weaving> all{{35, 16, 10, 2}};
  for (int bank = 9; bank <= 14; ++bank) all.push_back({bank, 11, 1.5});
  constexpr double radian = 180 / std::numbers::pi, minutes = 5;
  // Seeded by default, it gives the same numbers in each run, so a failure can be repeated.
  std::mt19937 random;
  std::normal_distribution<double> error(0, 0.05);  // m/s
  for (const int fixesPerSecond : {1, 5})
    for (const auto& [bank, period, speedSwing, swings] : all)
      for (int phase = 0; phase < 360; phase += 45) {
        CirclingWind learnt;
        double track = 0;
        for (int i = 0; i < minutes * 60 * fixesPerSecond; ++i) {
          const double time = double(i) / fixesPerSecond, angle = 2 * std::numbers::pi * time / period;
          // The phase shifts the swing of the speed against the turns in eight steps of 45
          // degrees, since some rhythms may look more like a wind than others.
          const double speed = 25 + speedSwing * knot * std::sin(swings * angle + phase / radian);
          // Turn rate g tan(bank) / speed, times the time between two samples.
          track += 9.81 / speed * std::tan(bank / radian * std::sin(angle)) / fixesPerSecond;
          // No wind is added, so whatever the estimate claimed would be wrong.
          learnt.add({speed * std::sin(track) + error(random), 0, speed * std::cos(track) + error(random)},
                     time);
          ASSERT_FALSE(learnt.get()) << fixesPerSecond << " Hz, " << bank << " degrees, " << phase;
        }
      }
}

TEST(CirclingWind, OutlastsAFasterGlideToTheNextThermal) {
  const Vector3 wind(6, 0, -8);
  constexpr int circling = 40, glide = 40, end = 140;  // seconds
  CirclingWind learnt;
  double angle = 0;
  for (int time = 0; time < end; ++time) {
    // The speed stays at 25 m/s until second 40, then grows by 1 each second and reaches 40 at
    // second 55.
    const double speed = std::clamp(25 + (time - circling) * 1.0, 25.0, 40.0);
    const bool isTurning = time < circling || time > circling + glide;
    if (isTurning) angle += 9.81 / speed * std::tan(std::numbers::pi / 6);
    learnt.add(wind + Vector3(speed * std::sin(angle), 0, speed * std::cos(angle)), time);
    // By now the circling has covered nearly one and a half turns, so the wind has to be known
    // from here on, in the glide too.
    if (time < circling) continue;
    ASSERT_TRUE(learnt.get()) << time;
    ASSERT_LT((*learnt.get() - wind).getLength(), 0.7) << time;
  }
}
