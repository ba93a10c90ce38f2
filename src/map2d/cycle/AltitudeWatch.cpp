/*
 * Decides whether a climb or descent calls for a new drawing of the chart. It goes through the
 * leaves under the drawn area and asks the renderers, first with an entry's record and then, if
 * that allows a change, with the element itself.
 */
#include "map2d/cycle/AltitudeWatch.h"

#include <cmath>
#include <utility>

#include "chart/IChartElementSource.h"
#include "symbols/ChartRenderers.h"
#include "symbols/IMapView.h"

void AltitudeWatch::reset(const MapConditions& map) { checkedAtMetres = map.altitudeMetres.value_or(0); }

bool AltitudeWatch::hasChartChanged(IChartElementSource& chart, const ChartRenderers& renderers,
                                    const MapConditions& map, const MapProjection& drawn) {
  constexpr double stepMetres = 76.2;
  const double to = map.altitudeMetres.value_or(0);
  if (!map.showsObstacles() || std::abs(to - checkedAtMetres) <= stepMetres) return false;
  // Moves on even if no change is found below. Smaller steps add up until then: after a check at
  // 100 m, 170 m is not looked at, but 180 m is.
  const double from = std::exchange(checkedAtMetres, to);

  const auto hasChanged = [&](const AreaEntry& entry) {
    const IChartElementRenderer* judge = renderers.get(entry.record.getType());
    if (!judge || !judge->may2DMapPotentiallyChange(map, entry.record, from, to)) return false;
    const IChartElement* element = chart.getChartElement(entry.index);
    return element && renderers.get(*element) == judge && drawn.isInside(element->getPosition()) &&
           judge->will2DMapChange(map, *element, from, to);
  };
  const ChartRectangle bounds = drawn.getBoundsWithMargin();
  return std::ranges::any_of(chart.getOverlappingLeaves(bounds.northWest, bounds.southEast), [&](int leaf) {
    return std::ranges::any_of(chart.getArea(leaf)->getEntries(), hasChanged);
  });
}
