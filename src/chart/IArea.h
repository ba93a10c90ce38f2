#pragma once

#include <span>

#include "chart/elements/StaticRecord.h"
#include "core/math/ChartPosition.h"

// An element as a leaf lists it: its static record lets a view judge it without loading it.
struct AreaEntry {
  int index = 0;  // in the chart
  StaticRecord record;
};

// A cell of the grid that is laid over the earth. Cell 0 is the whole of it, a leaf has half a degree each
// way. Its longitudes go from 0 to 360. The numbers of the cells never change: files hold them.
class IArea {
 public:
  // The kinds of raster charts. The last two are settings of the map, and have no images.
  enum BgType { VFR = 0, IFR_LOW, IFR_HIGH, NO_BACKGROUND, AUTOMATIC };
  static constexpr int rootIndex = 0;
  static constexpr int noParent = -1;

  virtual ~IArea() = default;

  ChartPosition getNWEdge() const { return northWest; }
  ChartPosition getSEEdge() const { return southEast; }
  int getParentIndex() const { return parent; }
  // With the edges, and some 10 m beyond them. For any longitude.
  bool isInside(ChartPosition position) const;
  // Whether it shares anything, if only an edge, with the rectangle. That reaches eastward from its first
  // corner, across longitude 0 or 180 if need be.
  bool Overlap(ChartPosition otherNorthWest, ChartPosition otherSouthEast) const;

  virtual bool isLeaf() const = 0;
  // Cell numbers, column by column from the west, each from the north. A leaf has none.
  virtual std::span<const int> getChildren() const { return {}; }
  // What touches a leaf; an inner cell has none. They hold until the pilot's own elements or the vendor
  // change.
  virtual std::span<const AreaEntry> getEntries() const { return {}; }
  // To standard output.
  void print() const;

 protected:
  IArea(ChartPosition northWest, ChartPosition southEast, int parent)
      : northWest(northWest), southEast(southEast), parent(parent) {}

 private:
  ChartPosition northWest, southEast;
  int parent;
};
