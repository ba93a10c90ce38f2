/*
 * Checks which targets stay when more traffic is reported than the limit of 500, and how targets
 * are ordered from bottom to top. The first tests fill a test sensor, mark its traffic as fresh
 * and let the manager's update thin out the stored targets: with a position the nearest stay,
 * without one the newest. The last two call the list functions directly on pointers, so the
 * targets must outlive the lists.
 */
#include <gtest/gtest.h>

#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/manager/NearestTraffic.h"
#include "support/OneSensor.h"

namespace {

constexpr unsigned oldestAndNearest = 0, newestAndFarthest = 1999, heardNearby = 3000, unknown = 3001;

// Reports many targets, each later and farther to the east than the one before, and gives those that are
// kept.
std::map<std::uint32_t, TrafficElement> survive(const std::optional<Position_Data>& own) {
  OneSensor one;
  if (own) one.get().put(*own);
  Traffic_Data& traffic = one.get().put(Traffic_Data());
  for (unsigned address = oldestAndNearest; address <= newestAndFarthest; ++address) {
    // Address 0 lies at the place that the tests use as their own, and 1999 almost two degrees to
    // the east of it.
    TrafficElement& target = traffic.targets[address];
    target.position = {8 + address * 0.001, 47};
    target.lastReportSeconds = address;
  }
  // A receiver without a position for a target still tells that it is near.
  traffic.targets[heardNearby].capabilityIndex = 9;
  // The index operator alone creates this target, with nothing known about it.
  traffic.targets[unknown];
  one.get().fresh = {ISensorData::TRAFFIC};
  one.manager.Update();
  // Returned as a copy, since the sensor that holds the traffic ends with this function.
  return traffic.targets;
}

TEST(NearestTraffic, OutlivesAFlood) {
  const auto targets = survive(Position_Data(8, 47, 1));
  EXPECT_EQ(targets.size(), 500u);
  // heardNearby takes one of the 500 places, so the nearest 499, from 0 to 498, fill the rest.
  EXPECT_TRUE(targets.contains(oldestAndNearest) && targets.contains(498) && targets.contains(heardNearby));
}

TEST(NearestTraffic, IsTheNewestWhileThereIsNoPosition) {
  const auto targets = survive(std::nullopt);
  EXPECT_EQ(targets.size(), 500u);
  // Again 499 places are left, and 1999 - 499 + 1 = 1501 is the oldest to stay.
  EXPECT_TRUE(targets.contains(newestAndFarthest) && targets.contains(1501) && targets.contains(heardNearby));
}

TEST(NearestTraffic, IsKeptAtASimilarHeightBeforeAircraftFarAbove) {
  constexpr unsigned close = 5000;
  OneSensor one;
  one.get().put(Position_Data(8, 47, 1));
  one.get().put(Altitude_Data(900, 1));
  Traffic_Data& traffic = one.get().put(Traffic_Data());
  const auto add = [&](unsigned address, double latitude, int feet) {
    TrafficElement& target = traffic.targets[address];
    target.position = {8, latitude};
    target.altitudeFeet = feet;
  };
  // These are nearer on the map, about 0.06 NM, and twice as many as there are places. But 30000
  // ft are 9144 m, over 8200 m above the own 900 m, so the height has to count in the distance.
  for (unsigned address = 0; address < 1000; ++address) add(address, 47.001, 30000);
  add(close, 47.005, 3000);  // 0.3 NM away, at nearly the same height
  one.get().fresh = {ISensorData::TRAFFIC};
  one.manager.Update();
  EXPECT_EQ(traffic.targets.size(), 500u);
  EXPECT_TRUE(traffic.targets.contains(close));
}

TEST(NearestTraffic, ChangesNothingAsLongAsThereIsRoom) {
  const Traffic_Data::Target near{2, TrafficElement()}, far{1, TrafficElement()};
  std::vector<const Traffic_Data::Target*> targets{&near, &far};
  keepNearest(
      targets, std::nullopt, [](const TrafficElement&) { return false; }, 2);
  // Two places are enough for two targets, so even their order stays.
  EXPECT_EQ(targets, (std::vector{&near, &far}));
}

TEST(NearestTraffic, LiesOnTopWhenItIsWarnedOfAndElseByItsHeight) {
  // Static, so that the lambdas below can compare with them without a capture.
  static constexpr int warnedOf = 900, unknownHeight = 1;
  std::vector<Traffic_Data::Target> all;
  for (const int feet : {-50, warnedOf, 4500, unknownHeight, -1200})
    all.emplace_back(all.size(), TrafficElement()).second.altitudeFeet = feet;
  std::vector<const Traffic_Data::Target*> targets;
  // Only after all targets are in place, because a growing vector would move them and leave the
  // pointers dangling.
  for (const auto& target : all) targets.push_back(&target);
  sortFromBottomToTop(
      targets,
      [](const TrafficElement& target) {
        return target.altitudeFeet == unknownHeight ? std::nullopt
                                                    : std::optional<double>(*target.altitudeFeet);
      },
      [](const TrafficElement& target) { return target.altitudeFeet == warnedOf; });
  // The unknown height lies lowest. Then the greatest distance up or down comes first: 4500, 1200,
  // 50. By its height 900 would lie between 1200 and 50, but the warning puts it on top.
  EXPECT_EQ(targets, (std::vector<const Traffic_Data::Target*>{&all[3], &all[2], &all[4], &all[0], &all[1]}));
}

}  // namespace
