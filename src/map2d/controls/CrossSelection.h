#pragma once

#include <optional>
#include <vector>

#include "chart/IArea.h"

class IChartElement;
class IChartElementSource;
class IChartElementRenderer;
class IPlanningContext;
struct MapFrame;

// The chart's elements under the cross of a free map, the most important first, and which of them is the
// current one.
class CrossSelection {
 public:
  struct Entry {
    int index;
    const IChartElement& element;  // in the chart's cache; valid only until the next call of the chart
    IChartElementRenderer& renderer;
  };

  explicit CrossSelection(IPlanningContext& context) : context(context) {}

  // Asks the chart only when the cross has moved, the zoom has changed, or after `invalidate`.
  void update(const MapFrame& frame);
  void invalidate();
  void clear();

  const std::vector<int>& getIndices() const { return indices; }
  // No entry if the chart no longer has the element.
  std::optional<Entry> get(std::size_t place) const;
  std::size_t getCurrentPlace() const { return indices.empty() ? 0 : counter % indices.size(); }
  std::optional<Entry> getCurrent() const { return get(getCurrentPlace()); }
  void setCurrentPlace(std::size_t place) { counter = place; }
  void next() { counter = getCurrentPlace() + 1; }

 private:
  void ask(const MapFrame& frame);
  const std::vector<AreaEntry>& getAirspacesAround(IChartElementSource& chart, const ChartPosition& cross);

  IPlanningContext& context;
  std::optional<ChartPosition> askedAt;
  double askedZoom = 0;
  std::vector<int> crossedLeaves;  // the chart's leaves for which `airspacesAround` was found
  std::vector<AreaEntry> airspacesAround;
  std::vector<int> indices;
  std::size_t counter = 0;
};
