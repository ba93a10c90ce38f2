#include "chart/AirspacesAround.h"

#include <unordered_set>

#include "chart/IChartElementSource.h"

std::vector<AreaEntry> findAirspacesAround(IChartElementSource& chart, ChartPosition position) {
  const auto visitHalfRow = [&](double west, const auto& visit) {
    const ChartPosition northWest{west, position.latitude}, southEast{west + 180, position.latitude};
    for (const int leaf : chart.getOverlappingLeaves(northWest, southEast))
      for (const AreaEntry& entry : chart.getArea(leaf)->getEntries())
        if (entry.record.getType() == IChartElement::AIRSPACE) visit(entry);
  };
  std::vector<AreaEntry> around;
  std::unordered_set<int> inTheEast;
  visitHalfRow(position.longitude, [&](const AreaEntry& entry) { inTheEast.insert(entry.index); });
  visitHalfRow(position.longitude - 180, [&](const AreaEntry& entry) {
    if (inTheEast.erase(entry.index) > 0) around.push_back(entry);
  });
  return around;
}
