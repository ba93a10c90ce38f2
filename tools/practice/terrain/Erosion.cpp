#include "practice/terrain/Erosion.h"

#include <algorithm>
#include <cmath>
#include <queue>
#include <ranges>

#include "practice/terrain/Noise.h"

namespace {

// The way that water takes from one sample to a neighbour.
struct Flow {
  int from, to;
  float km;
};

// Chooses the steepest way down to a neighbour that is drained already. Chance changes it a little, or all
// brooks would run straight in one of eight directions.
Flow chooseFlow(int sample, const Field& metres, const std::vector<bool>& isDrained, int season) {
  Flow best{};
  float bestFall = -INFINITY;
  for (const Field::Step& step : Field::steps) {
    const int next = sample + step.offset;
    if (!isDrained[next]) continue;
    const float fall =
        (metres[sample] - metres[next]) / step.km * (0.3f + getChance(sample, step.offset, season));
    if (fall <= bestFall) continue;
    best = {sample, next, step.km};
    bestFall = fall;
  }
  return best;
}

// Finds where each sample's water runs. It starts at the shores, and always continues at the lowest place
// reached: so hollows drain too, over their lowest rim. Each flow stands behind the one into which it runs.
std::vector<Flow> findFlows(const Field& metres, const GivenGround& given, int season) {
  using Entry = std::pair<float, int>;
  std::priority_queue<Entry, std::vector<Entry>, std::greater<>> shore;
  std::vector<bool> isDrained(Field::count, true);
  for (const int sample : given.getFreeSamples()) isDrained[sample] = false;
  std::vector<bool> isReached = isDrained;
  const auto reach = [&](int sample) {
    if (!isReached[sample]) shore.emplace(metres[sample], sample);
    isReached[sample] = true;
  };
  for (const int sample : given.getFreeSamples())
    if (std::ranges::any_of(Field::steps, [&](Field::Step step) { return isDrained[sample + step.offset]; }))
      reach(sample);

  std::vector<Flow> flows;
  while (!shore.empty()) {
    const int sample = shore.top().second;
    shore.pop();
    flows.push_back(chooseFlow(sample, metres, isDrained, season));
    isDrained[sample] = true;
    for (const Field::Step& step : Field::steps) reach(sample + step.offset);
  }
  return flows;
}

// Lowers each brook towards the next sample on its way, and more so the more land it drains. Hollows fill up.
void cutValleys(Field& metres, const std::vector<Flow>& flows) {
  constexpr float strength = 0.0036f;
  Field upstream;
  for (const Flow& flow : flows | std::views::reverse) upstream[flow.to] += upstream[flow.from] + 1;
  for (const Flow& flow : flows) {
    const float pull = strength * std::sqrt(upstream[flow.from]) / flow.km;
    metres[flow.from] = (metres[flow.from] + pull * metres[flow.to]) / (1 + pull);
  }
}

// Lets slopes slide that are too steep. In the mountains, which are rock, they may be steeper than in the
// lowland.
void slideSlopes(Field& metres, const std::vector<Flow>& flows) {
  constexpr float lowlandMetresPerKm = 150, steeperPerMetre = 0.7f, steepest = 620;
  for (const Flow& flow : flows)
    for (const Field::Step& step : Field::steps) {
      const float foot = metres[flow.from + step.offset];
      const float metresPerKm = std::min(lowlandMetresPerKm + steeperPerMetre * foot, steepest);
      const float surplus = metres[flow.from] - foot - metresPerKm * step.km;
      if (surplus > 0) metres[flow.from] -= surplus / 4;
    }
}

}  // namespace

void erode(Field& metres, const GivenGround& given) {
  constexpr int seasons = 12;
  for (int season = 0; season < seasons; ++season) {
    const std::vector<Flow> flows = findFlows(metres, given, season);
    cutValleys(metres, flows);
    slideSlopes(metres, flows);
    for (const Flow& flow : flows)
      metres[flow.from] = std::max(metres[flow.from], given.getBase()[flow.from]);
  }
}
