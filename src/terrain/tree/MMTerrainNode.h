#pragma once

#include <optional>
#include <vector>

#include "core/math/ChartPosition.h"

// A rectangle of the terrain's tree. The root reaches from 0 to 400 degrees east and from 100 north to 100
// south, so that six splits end in leaves of one degree. Each node stands for one grid and one file: a leaf
// for a tile as it was measured, an inner node for a coarser copy of its children. The tree's shape is fixed,
// so a node is a small value that works out its relatives: nothing is stored.
class MMTerrainNode {
 public:
  static constexpr int leafLevel = 6;

  MMTerrainNode() = default;  // the root
  // Ids count through the tree, each node before its children.
  static std::optional<MMTerrainNode> withId(int id);

  int getId() const { return id; }
  int getLevel() const { return level; }
  ChartPosition getNWEdge() const;
  ChartPosition getSEEdge() const;
  // Samples per square kilometre; 0 outside the world.
  double getDensity() const;
  // Whether the node is known to hold no land. That is so only outside the world, as no data tells where the
  // sea is.
  bool isAllOcean() const { return getDensity() == 0; }

  // Columns and rows of children; 0 for a leaf.
  int getLonSplits() const;
  int getLatSplits() const;
  int getChildrenCount() const { return getLonSplits() * getLatSplits(); }
  int countChildren() const;  // with theirs, down to the leaves
  // Children are counted row by row, from the north-west.
  MMTerrainNode getChild(int index) const { return getChild(index / getLonSplits(), index % getLonSplits()); }
  // The child in which the position lies, only for an inner node. On an edge between two children it is the
  // northern or western one.
  MMTerrainNode getChildAt(const ChartPosition& position) const;
  // The node of the same level so many rows to the south and columns to the east; nothing beyond the root.
  std::optional<MMTerrainNode> getNeighbour(int south, int east) const;
  MMTerrainNode getParent() const;  // the root is its own parent

  bool operator==(const MMTerrainNode& other) const { return id == other.id; }
  bool operator<(const MMTerrainNode& other) const { return id < other.id; }

 private:
  static MMTerrainNode at(int level, int row, int column);
  MMTerrainNode getChild(int childRow, int childColumn) const;

  int level = 0, row = 0, column = 0, id = 0;  // row and column among all nodes of the level
};

// The node below `root` that has these corners. An eastern edge may be given as less than the western one.
std::optional<MMTerrainNode> findFittingNode(const MMTerrainNode& root, const ChartPosition& northWest,
                                             const ChartPosition& southEast);
