#pragma once

#include <span>

#include "chart/elements/StaticRecord.h"
#include "core/math/ChartPosition.h"

// An element as a leaf lists it: its static record lets a view judge it without loading it.
struct AreaEntry {
  int index = 0;  // in the chart
  StaticRecord record;
};

// A cell of the grid that is laid over the earth. Cell 0 is the whole earth, and a leaf measures half a
// degree each way. Longitudes in the grid go from 0 to 360. The numbers of the cells never change, because
// files hold them.
class IArea {
 public:
  // The kinds of raster charts. The last two are settings of the map, and have no images.
  enum RasterKind { VFR = 0, IFR_LOW, IFR_HIGH, NO_BACKGROUND, AUTOMATIC };
  static constexpr int rootIndex = 0;
  static constexpr int noParent = -1;

  virtual ~IArea() = default;

  ChartPosition getNWCorner() const { return northWest; }
  ChartPosition getSECorner() const { return southEast; }
  int getParentIndex() const { return parent; }
  // Positions on the cell's edges, and up to some 10 m beyond them, count as inside. The longitude may be
  // given in any range.
  bool isInside(ChartPosition position) const;
  // Whether the cell shares anything, if only an edge, with the rectangle. The rectangle reaches eastward
  // from its first corner, across longitude 0 or 180 if need be.
  bool Overlap(ChartPosition otherNorthWest, ChartPosition otherSouthEast) const;

  virtual bool isLeaf() const = 0;
  // The cell numbers of the children, column by column from the west, and each column from the north. A leaf
  // has none.
  virtual std::span<const int> getChildren() const { return {}; }
  // The elements that touch a leaf; an inner cell has none. The span is valid until the pilot's own elements
  // or the vendor change.
  virtual std::span<const AreaEntry> getEntries() const { return {}; }
  // Writes the cell to standard output, for debugging.
  void print() const;

 protected:
  IArea(ChartPosition northWest, ChartPosition southEast, int parent)
      : northWest(northWest), southEast(southEast), parent(parent) {}

 private:
  ChartPosition northWest, southEast;
  int parent;
};
