#pragma once

#include <vector>

#include "chart/elements/IChartElement.h"

// An element that is a line or an outline.
class ShapeElement : public IChartElement {
 public:
  ChartPosition getPosition() const override { return vertices.empty() ? ChartPosition() : vertices.front(); }
  int getOutlinePointCount() const override { return int(vertices.size()); }
  ChartPosition getOutlinePoint(int i) const override { return vertices[i]; }

  // Call this after changing the vertices. Returns hasBox.
  bool recalculateBoundingBox();

  std::vector<ChartPosition> vertices;
  // The box around the vertices. It exists from two vertices on.
  bool hasBox = false;
  ChartPosition boxNorthWest, boxSouthEast;
  double boxSquareMetres = 0;
};
