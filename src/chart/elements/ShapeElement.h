#pragma once

#include <vector>

#include "chart/elements/IChartElement.h"

// An element that is a line or an outline.
class ShapeElement : public IChartElement {
 public:
  ChartPosition getPosition() const override { return vertices.empty() ? ChartPosition() : vertices.front(); }
  int getAreaDefiningPointCount() const override { return int(vertices.size()); }
  ChartPosition getAreaDefiningPoint(int i) const override { return vertices[i]; }

  // Call this after changing the vertices. Returns bbAvail.
  bool recalculateBoundingBox();

  std::vector<ChartPosition> vertices;
  // The box around the vertices. It exists from two vertices on.
  bool bbAvail = false;
  ChartPosition bbNorthWest, bbSouthEast;
  double bbArea = 0;  // square metres
};
