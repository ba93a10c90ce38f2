#pragma once

#include <optional>
#include <span>
#include <vector>

#include "chart/IArea.h"
#include "chart/elements/IChartElement.h"

// Chart elements by index and by place. Main thread only.
//
// A rectangle reaches eastward from its north-west corner, across longitude 0 or 180 if need be; its
// longitudes may be given in any range.
//
//   for (const int leaf : chart.getOverlappingLeaves(northWest, southEast))
//     for (const AreaEntry& entry : chart.getArea(leaf)->getEntries())
//       if (isWanted(entry.record)) draw(chart.getChartElement(entry.index));
class IChartElementSource {
 public:
  virtual ~IChartElementSource() = default;

  // Null for an index without an element, and for a damaged element. The pilot's own elements have negative
  // indices. The element belongs to a cache: use it within the frame, and keep the index.
  virtual const IChartElement* getChartElement(int index) = 0;
  // Null for a number that isn't a cell's.
  virtual const IArea* getArea(int cell) = 0;

  // Indices of the elements whose position is at most `radiusNM` away, each once, in no useful order. Private
  // heliports are left out. With `airportsOnly` no other elements are loaded.
  std::vector<int> findChartElementsInVicinity(ChartPosition position, double radiusNM, bool airportsOnly);
  // The nearest element of that type, if it is at most `radiusNM` away, or 100 m if it is one of the pilot's
  // own. A private heliport counts: whoever looks for it knows it.
  std::optional<int> findNearest(ChartPosition position, double radiusNM, int type);
  // Cells that cover the rectangle: the largest ones that have at most `factor` times its size, or else
  // leaves.
  std::vector<int> getBestFittingAreaList(ChartPosition northWest, ChartPosition southEast, double factor);
  // The leaves that the rectangle touches. A long element is listed in each leaf that it touches.
  std::vector<int> getOverlappingLeaves(ChartPosition northWest, ChartPosition southEast);
  // The leaves among the cells and below them.
  std::vector<int> getLeavesOf(std::span<const int> cells);
  void getLeavesOf(std::vector<int>& appendTo, std::span<const int> cells);
};
