#pragma once

#include <optional>
#include <vector>

#include "core/math/ChartPosition.h"

// A rectangle of the terrain's tree. The root reaches from 0 to 400 degrees east and from 100 north to 100
// south, so that six splits end in leaves of one degree. Each node stands for one grid and one file: a leaf
// for a tile as it was measured, an inner node for a coarser copy of its children. The tree's shape is fixed,
// so a node is a small value that works out its relatives: nothing is stored.
class TerrainNode {
 public:
  static constexpr int leafLevel = 6;

  TerrainNode() = default;  // the root
  // Ids count through the tree, each node before its children.
  static std::optional<TerrainNode> withId(int id);
  // The node of that level in which the position lies. An edge belongs to the northern or western one.
  static TerrainNode at(int level, const ChartPosition& position);

  int getId() const { return id; }
  int getLevel() const { return level; }
  ChartPosition getNWCorner() const;
  ChartPosition getSECorner() const;
  // Where the grid's first sample stands. A tile's stands on its corner. One of a coarser level is the mean
  // of a block of finer ones, and stands for the block's middle.
  ChartPosition getFirstSample() const;
  // Samples per square kilometre; 0 outside the world.
  double getDensity() const;
  // Whether the node is known to hold no land. That is so only outside the world, as no data tells where the
  // sea is.
  bool isOutsideWorld() const { return getDensity() == 0; }

  // Columns and rows of children; 0 for a leaf.
  int getChildColumns() const;
  int getChildRows() const;
  int getChildCount() const { return getChildColumns() * getChildRows(); }
  int countDescendants() const;  // with theirs, down to the leaves
  // Children are counted row by row, from the north-west.
  TerrainNode getChild(int index) const {
    return getChild(index / getChildColumns(), index % getChildColumns());
  }
  // The child in which the position lies, only for an inner node. On an edge between two children it is the
  // northern or western one.
  TerrainNode getChildAt(const ChartPosition& position) const;
  // The node of the same level so many rows to the south and columns to the east; nothing beyond the root.
  std::optional<TerrainNode> getNeighbour(int south, int east) const;
  TerrainNode getParent() const;  // the root is its own parent

  bool operator==(const TerrainNode& other) const { return id == other.id; }
  bool operator<(const TerrainNode& other) const { return id < other.id; }

 private:
  static TerrainNode withPlace(int level, int row, int column);
  TerrainNode getChild(int childRow, int childColumn) const;

  int level = 0, row = 0, column = 0, id = 0;  // row and column among all nodes of the level
};

// The node below `root` that has these corners. An eastern edge may be given as less than the western one.
std::optional<TerrainNode> findFittingNode(const TerrainNode& root, const ChartPosition& northWest,
                                           const ChartPosition& southEast);
