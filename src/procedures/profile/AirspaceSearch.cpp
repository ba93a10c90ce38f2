/*
 * Finds the stretches of a sampled course that lie inside airspaces. The constructor gathers
 * candidates from the chart's index entries, and each examineNext() loads one of them and tests
 * the samples against its outline. Crossings hold sample indices, so both steps need the same
 * samples. Check isFinished() before each examineNext(), which doesn't test whether a candidate is
 * left.
 */
#include "procedures/profile/AirspaceSearch.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "chart/AirspacesAround.h"
#include "chart/IChartElementSource.h"
#include "chart/elements/AirspaceElement.h"
#include "core/math/Geodesy.h"
#include "core/math/InsidePolygon.h"

static std::set<int> findLeavesAlong(IChartElementSource& chart, std::span<const ChartPosition> samples) {
  constexpr double sameLeavesDegrees = 0.05;  // much less than findLeavesNear reaches
  std::set<int> leaves;
  const ChartPosition* asked = nullptr;
  for (const ChartPosition& sample : samples) {
    // Compares with the last place asked about, not with the sample before, so that short steps
    // add up. With samples 0.02 degrees apart, those at 0.02 and 0.04 are skipped and the one at
    // 0.06 asks again.
    if (asked && std::abs(sample.latitude - asked->latitude) < sameLeavesDegrees &&
        std::abs(sample.longitude - asked->longitude) < sameLeavesDegrees)
      continue;
    asked = &sample;
    const std::vector<int> near = findLeavesNear(chart, sample);
    leaves.insert(near.begin(), near.end());
  }
  return leaves;
}

static std::vector<AirspaceCrossing> findCrossings(int element, std::span<const ChartPosition> vertices,
                                                   std::span<const ChartPosition> samples) {
  const auto toPlane = [origin = vertices.front()](const ChartPosition& position) {
    const irr::core::vector3d<double> offset = toLocalFrame(origin, position, 0);
    return irr::core::vector2d<double>(offset.X, offset.Z);
  };
  std::vector<irr::core::vector2d<double>> outline;
  // Starts as the point (0, 0), which is where the first vertex lies in this plane, so the box is
  // not stretched beyond the outline. It spares distant samples the costlier polygon test.
  irr::core::rect<double> box;
  for (const ChartPosition& vertex : vertices) box.addInternalPoint(outline.emplace_back(toPlane(vertex)));

  std::vector<AirspaceCrossing> crossings;
  const int count = int(samples.size());
  bool wasInside = false;
  for (int i = 0; i < count; ++i) {
    const irr::core::vector2d<double> point = toPlane(samples[i]);
    const bool isInside = box.isPointInside(point) && isInsidePolygon(point, outline);
    // The end is provisional, for a course that ends inside. Of 10 samples with 3 to 5 inside, the
    // crossing starts as 3 to 9 and sample 6 corrects its end to 6.
    if (isInside && !wasInside) crossings.push_back({element, i, count - 1});
    if (wasInside && !isInside) crossings.back().endSample = i;
    wasInside = isInside;
  }
  return crossings;
}

AirspaceSearch::AirspaceSearch(IChartElementSource& chart, std::span<const ChartPosition> samples) {
  std::set<int> handledElements;
  const auto add = [&](const AreaEntry& entry) {
    if (entry.record.getType() == IChartElement::AIRSPACE && handledElements.insert(entry.index).second)
      candidates.push_back({entry.index, readStaticAirspaceClass(entry.record)});
  };
  for (const int leaf : findLeavesAlong(chart, samples))
    std::ranges::for_each(chart.getArea(leaf)->getEntries(), add);
  // Airspaces whose edges are all farther off enclose the whole course, or nothing of it.
  if (!samples.empty()) std::ranges::for_each(findAirspacesAround(chart, samples.front()), add);
}

std::vector<AirspaceCrossing> AirspaceSearch::examineNext(IChartElementSource& chart,
                                                          std::span<const ChartPosition> samples,
                                                          const IsIrrelevantAirspace& isIrrelevant) {
  // A traffic pattern is drawn like an airspace, but is none.
  const auto matters = [&](const std::string& name) { return name != "TP" && !isIrrelevant(name); };
  const Candidate candidate = candidates[next++];
  // The class from the index entry is tested first, as that avoids loading the element. The loaded
  // airspace's own class is tested again below.
  if (!matters(std::string(AirspaceElement::staticAirspaceClassNames[candidate.staticClass]))) return {};
  const auto* airspace = elementAs<AirspaceElement>(chart.getChartElement(candidate.element));
  // Fewer than three vertices enclose nothing, and findCrossings() needs at least one as its
  // origin.
  if (!airspace || airspace->vertices.size() < 3 || !matters(airspace->Class)) return {};
  return findCrossings(candidate.element, airspace->vertices, samples);
}
