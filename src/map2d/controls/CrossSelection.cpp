/*
 * Finds the chart elements under the middle of the map and keeps their indices, sorted by falling
 * priority. When update sees that the place or the zoom differs enough from the last question, it
 * searches the leaves near the cross and then the airspaces around it. The selection holds
 * indices, not elements: get fetches the element and its renderer anew on each call, so an element
 * that has gone gives no entry.
 */
#include "map2d/controls/CrossSelection.h"

#include <algorithm>
#include <utility>

#include "chart/AirspacesAround.h"
#include "chart/IChart.h"
#include "core/math/Geodesy.h"
#include "map2d/MapFrame.h"
#include "map2d/cycle/MapCanvas.h"
#include "planning/IPlanningContext.h"
#include "symbols/ChartRenderers.h"

void CrossSelection::update(const MapFrame& frame) {
  constexpr double stillWithinMetres = 2;
  const ChartPosition cross = frame.view.getProjection().centre;
  // The distance counts from the place of the last question, not from the last frame, so slow
  // movement adds up: at 1.5 m a frame, the second frame is 3 m away and asks again.
  if (askedAt && askedZoom == frame.view.getZoom() && calcDistance(*askedAt, cross) <= stillWithinMetres)
    return;
  askedAt = cross;
  askedZoom = frame.view.getZoom();
  ask(frame);
  // A counter beyond the end may stay, since getCurrentPlace wraps it: 4 with three elements means
  // place 1.
  if (indices.empty()) counter = 0;
}

void CrossSelection::ask(const MapFrame& frame) {
  indices.clear();
  IChart* chart = context.getChart();
  if (!chart || !frame.conditions.layers.chartElements) return;
  const MapCanvas canvas(frame.conditions, frame.view.getProjection());
  const irr::core::vector2di cross(canvas.projection.size / 2);
  struct Hit {
    int priority, index;
  };
  std::vector<Hit> hits;
  const auto examine = [&](const AreaEntry& entry) {
    const auto& [index, record] = entry;
    const IChartElementRenderer* renderer = context.getRenderers().get(record.getType());
    if (!renderer || !renderer->isPotentiallyRenderable(index, canvas.conditions, record)) return;
    const IChartElement* element = chart->getChartElement(index);
    // The same element may be met in another leaf or among the airspaces, so an index that is
    // already a hit is passed over.
    if (element && element->getType() == record.getType() &&
        std::ranges::count(hits, index, &Hit::index) == 0 &&
        renderer->isMouseOver2D(canvas, *element, index, cross))
      hits.push_back({renderer->getSelectPriority(*element), index});
  };
  for (const int leaf : findLeavesNear(*chart, canvas.projection.centre))
    std::ranges::for_each(chart->getArea(leaf)->getEntries(), examine);
  std::ranges::for_each(getAirspacesAround(*chart, canvas.projection.centre), examine);
  std::ranges::stable_sort(hits, std::greater(), &Hit::priority);
  for (const Hit& hit : hits) indices.push_back(hit.index);
}

// All points of a leaf have the same airspaces, so they are found anew only when the cross enters another
// leaf.
const std::vector<AreaEntry>& CrossSelection::getAirspacesAround(IChartElementSource& chart,
                                                                 const ChartPosition& cross) {
  const std::vector<int> leaves = chart.getOverlappingLeaves(cross, cross);
  if (std::exchange(crossedLeaves, leaves) != leaves) airspacesAround = findAirspacesAround(chart, cross);
  return airspacesAround;
}

void CrossSelection::invalidate() {
  askedAt.reset();
  // Without this, a cross still in the same leaves would go on using the airspaces found before.
  crossedLeaves.clear();
}

void CrossSelection::clear() {
  invalidate();
  indices.clear();
  counter = 0;
}

std::optional<CrossSelection::Entry> CrossSelection::get(std::size_t place) const {
  IChart* chart = context.getChart();
  const IChartElement* element =
      chart && place < indices.size() ? chart->getChartElement(indices[place]) : nullptr;
  IChartElementRenderer* renderer = element ? context.getRenderers().get(*element) : nullptr;
  if (!renderer) return std::nullopt;
  return Entry{indices[place], *element, *renderer};
}
