#include "sensors/manager/NearestTraffic.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <ranges>
#include <tuple>
#include <utility>

#include "core/math/Geodesy.h"

// A receiver without a position for the target still tells roughly how far it is.
static double getAssumedDistance(const std::optional<std::int32_t>& capabilityIndex) {
  if (capabilityIndex == 10) return 463;
  if (capabilityIndex == 9) return 926;
  if (capabilityIndex == 8) return 2778;
  return std::numeric_limits<double>::infinity();
}

double getDistance(const TrafficElement& target, const std::optional<ChartPosition>& own) {
  if (own && target.position) return calcDistance(*own, *target.position);
  return getAssumedDistance(target.capabilityIndex);
}

void keepNearest(std::vector<const Traffic_Data::Target*>& targets, const std::optional<ChartPosition>& own,
                 const IsWarnedOf& isWarnedOf, std::size_t most) {
  if (targets.size() <= most) return;
  using Rank = std::tuple<bool, double, double>;  // the least is kept first
  using Ranked = std::pair<Rank, const Traffic_Data::Target*>;
  std::vector<Ranked> ranked;
  for (const auto* each : targets) {
    const TrafficElement& target = each->second;
    ranked.push_back({{!isWarnedOf(target), getDistance(target, own), -target.lastReportSeconds}, each});
  }
  std::ranges::nth_element(ranked, ranked.begin() + std::ptrdiff_t(most), {}, &Ranked::first);
  ranked.resize(most);
  targets.assign(std::views::values(ranked).begin(), std::views::values(ranked).end());
  // Back into the order of their addresses, so that no view flickers where targets overlap.
  std::ranges::sort(targets, {}, &Traffic_Data::Target::first);
}

void limitTargets(Traffic_Data& traffic, const std::optional<ChartPosition>& own,
                  const IsWarnedOf& isWarnedOf) {
  constexpr std::size_t most = 500;
  if (traffic.targets.size() <= most) return;
  std::vector<const Traffic_Data::Target*> nearest;
  for (const auto& target : traffic.targets) nearest.push_back(&target);
  keepNearest(nearest, own, isWarnedOf, most);
  std::map<std::uint32_t, TrafficElement> kept;
  for (const auto* target : nearest) kept.insert(traffic.targets.extract(target->first));
  traffic.targets = std::move(kept);
}

void sortFromBottomToTop(std::vector<const Traffic_Data::Target*>& targets,
                         const GetHeightAbove& getHeightAbove, const IsWarnedOf& isWarnedOf) {
  constexpr double unknown = std::numeric_limits<double>::infinity();
  std::map<const Traffic_Data::Target*, std::pair<bool, double>> ranks;
  for (const auto* target : targets)
    ranks[target] = {isWarnedOf(target->second), -std::abs(getHeightAbove(target->second).value_or(unknown))};
  std::ranges::stable_sort(targets, {}, [&](const auto* target) { return ranks[target]; });
}
