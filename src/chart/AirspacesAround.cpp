/*
 * Searches the chart's leaves for airspaces near a position or around it. The near search returns
 * leaves, and the far one compares what is listed on either side of the position's leaf. Both
 * widen their reach towards the poles, where a degree of longitude gets shorter.
 */
#include "chart/AirspacesAround.h"

#include <algorithm>
#include <cmath>
#include <unordered_set>

#include "chart/IChartElementSource.h"
#include "core/math/Angles.h"

// A long line is listed by points that lie up to 10 km apart, so the leaf whose corner it cuts may not know
// of it. One of the leaves within this reach does.
static double getReachEastward(double latitude) {
  constexpr double reach = 0.1, widest = 5;  // degrees
  // The reach is 0.1 degrees at the equator and 0.2 at 60 degrees of latitude. Near the poles the
  // cosine approaches 0, and the cap keeps the quotient from growing without bound.
  return std::min(reach / std::cos(latitude / degreesPerRadian), widest);
}

std::vector<int> findLeavesNear(IChartElementSource& chart, ChartPosition position) {
  constexpr double reach = 0.25;  // degrees
  // The quarter of a degree decides up to about 66 degrees of latitude; at 80 degrees the other
  // reach is larger, about 0.58.
  const double east = std::max(reach, getReachEastward(position.latitude));
  return chart.getOverlappingLeaves({position.longitude - east, std::min(position.latitude + reach, 90.0)},
                                    {position.longitude + east, std::max(position.latitude - reach, -90.0)});
}

std::vector<AreaEntry> findAirspacesAround(IChartElementSource& chart, ChartPosition position) {
  const std::vector<int> leaves = chart.getOverlappingLeaves(position, position);
  if (leaves.empty()) return {};
  const IArea& leaf = *chart.getArea(leaves.front());
  // Taking the middle of the leaf, not the position, gives the same answer for every position in
  // that leaf.
  const double latitude = (leaf.getNWCorner().latitude + leaf.getSECorner().latitude) / 2;
  const double reach = getReachEastward(latitude);
  const double west = leaf.getNWCorner().longitude - reach, east = leaf.getSECorner().longitude + reach;

  const auto visitRow = [&](double from, double to, const auto& visit) {
    for (const int each : chart.getOverlappingLeaves({from, latitude}, {to, latitude}))
      for (const AreaEntry& entry : chart.getArea(each)->getEntries())
        if (entry.record.getType() == IChartElement::AIRSPACE) visit(entry);
  };
  std::vector<AreaEntry> around;
  std::unordered_set<int> inTheEast;
  // Each row spans half the globe. For a leaf from 8 to 9 degrees at the equator, the first runs
  // from 7.9 to 187.9 and the second from -170.9 to 9.1.
  visitRow(west, west + 180, [&](const AreaEntry& entry) { inTheEast.insert(entry.index); });
  // Erasing the index at the first match keeps an airspace that several leaves list from being
  // added twice.
  visitRow(east - 180, east, [&](const AreaEntry& entry) {
    if (inTheEast.erase(entry.index) > 0) around.push_back(entry);
  });
  return around;
}
