/*
 * Derives a terrain node's corners, first sample, density and relatives from its level, row and
 * column and a constant table of levels. at follows a position down from the root; withPlace feeds
 * it the middle of a wanted row and column, which is how getNeighbour and getParent arrive at a
 * node with its proper id. The ids also name the files in TileFile.cpp, so another shape of the
 * table would assign existing files to other ground.
 */
#include "terrain/tree/TerrainNode.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "core/math/Geodesy.h"
#include "terrain/tree/HeightGrid.h"

namespace {

// Each size must be a multiple of the next level's, or the children wouldn't cover their parent
// exactly.
struct Level {
  int widthDegrees, heightDegrees;
  int childColumns = 0, childRows = 0;
  int subtreeSize = 1;
};

constexpr int northOfRoot = 100;

constexpr auto levels = [] {
  std::array<Level, TerrainNode::leafLevel + 1> all = {
      {{400, 200}, {80, 40}, {16, 8}, {8, 4}, {4, 2}, {2, 1}, {1, 1}}};
  // The coarser entry is computed from the finished finer one, so the order matters. A node of 4
  // by 2 degrees has 2 * 2 children of 3 nodes each, and so a subtree of 13.
  for (int i = TerrainNode::leafLevel - 1; i >= 0; --i) {
    all[i].childColumns = all[i].widthDegrees / all[i + 1].widthDegrees;
    all[i].childRows = all[i].heightDegrees / all[i + 1].heightDegrees;
    all[i].subtreeSize = 1 + all[i].childColumns * all[i].childRows * all[i + 1].subtreeSize;
  }
  return all;
}();

// Samples per square kilometre. A node that reaches beyond a pole counts only its samples on this side.
double calculateDensity(const Level& level, int row) {
  const double top = northOfRoot - row * level.heightDegrees;
  const double north = std::min(top, 90.0), south = std::max(top - level.heightDegrees, -90.0);
  if (north <= south) return 0;
  // Each grid has the same number of samples whatever its size, so their number per square degree
  // falls as the nodes grow.
  const double samplesPerSquareDegree = double(HeightGrid::samplesPerSide) * HeightGrid::samplesPerSide /
                                        (level.widthDegrees * level.heightDegrees);
  // Samples and area both grow with the width, so a strip one degree wide stands for the whole
  // row.
  return samplesPerSquareDegree * (north - south) / calcSquareKilometresBetween({0, north}, {1, south});
}

// Samples per square kilometre, by level and row.
const auto densities = [] {
  std::array<std::vector<double>, levels.size()> all;
  for (std::size_t i = 0; i < levels.size(); ++i)
    for (int row = 0; row < levels[0].heightDegrees / levels[i].heightDegrees; ++row)
      all[i].push_back(calculateDensity(levels[i], row));
  return all;
}();

// The index of the step that holds the offset, among `count` steps. The end of a step belongs to it.
int findStep(double offset, int step, int count) {
  // Stops at the last step even if the offset lies beyond it, so a position outside the node still
  // yields an existing child.
  int index = 0;
  while (index < count - 1 && offset > (index + 1) * step) ++index;
  return index;
}

}  // namespace

std::optional<TerrainNode> TerrainNode::withId(int id) {
  TerrainNode node;
  // The highest id is the number of the root's descendants, 133150, and is itself valid.
  if (id < 0 || id > node.countDescendants()) return std::nullopt;
  while (node.id != id) node = node.getChild((id - node.id - 1) / levels[node.level + 1].subtreeSize);
  return node;
}

TerrainNode TerrainNode::at(int level, const ChartPosition& position) {
  // The level must be from 0 to leafLevel: the descent ends only on reaching it, and there are no
  // children below a leaf.
  TerrainNode node;
  while (node.level < level) node = node.getChildAt(position);
  return node;
}

TerrainNode TerrainNode::withPlace(int level, int row, int column) {
  // Aims at the middle, where the rule about shared edges can't matter.
  const Level& size = levels[level];
  return at(level, {(column + 0.5) * size.widthDegrees, northOfRoot - (row + 0.5) * size.heightDegrees});
}

ChartPosition TerrainNode::getNWCorner() const {
  return {double(column * levels[level].widthDegrees),
          double(northOfRoot - row * levels[level].heightDegrees)};
}

ChartPosition TerrainNode::getSECorner() const {
  const ChartPosition northWest = getNWCorner();
  return {northWest.longitude + levels[level].widthDegrees, northWest.latitude - levels[level].heightDegrees};
}

// A block of n samples in a row has its middle (n - 1) / 2 steps behind the first.
ChartPosition TerrainNode::getFirstSample() const {
  // In a node w degrees wide, samples stand w finest steps apart, each for a block of w columns.
  // For 4 by 2 degrees the first stands 1.5 steps east and 0.5 south of the corner; for a tile
  // both are 0.
  constexpr double finestStep = 1.0 / HeightGrid::steps;  // degrees
  const ChartPosition corner = getNWCorner();
  return {corner.longitude + (levels[level].widthDegrees - 1) / 2.0 * finestStep,
          corner.latitude - (levels[level].heightDegrees - 1) / 2.0 * finestStep};
}

// Rows beyond the poles have 0 in the table, but columns from 360 degrees on need this test, as
// the table isn't kept by column.
double TerrainNode::getDensity() const { return getNWCorner().longitude < 360 ? densities[level][row] : 0; }

int TerrainNode::getChildColumns() const { return levels[level].childColumns; }
int TerrainNode::getChildRows() const { return levels[level].childRows; }
int TerrainNode::countDescendants() const { return levels[level].subtreeSize - 1; }

TerrainNode TerrainNode::getChild(int childRow, int childColumn) const {
  TerrainNode child;
  child.level = level + 1;
  child.row = row * getChildRows() + childRow;
  child.column = column * getChildColumns() + childColumn;
  // Passes over the parent's own id and the whole subtrees of the earlier siblings: the root's
  // children have the ids 1, 5327, 10653 and so on.
  child.id = id + 1 + (childRow * getChildColumns() + childColumn) * levels[child.level].subtreeSize;
  return child;
}

TerrainNode TerrainNode::getChildAt(const ChartPosition& position) const {
  // Both offsets count from the north-west corner, as rows and columns do; latitude falls towards
  // the south, hence the reversed difference.
  const ChartPosition corner = getNWCorner();
  const Level& child = levels[level + 1];
  return getChild(findStep(corner.latitude - position.latitude, child.heightDegrees, getChildRows()),
                  findStep(position.longitude - corner.longitude, child.widthDegrees, getChildColumns()));
}

std::optional<TerrainNode> TerrainNode::getNeighbour(int south, int east) const {
  // Rows and columns are those of the whole level, so a neighbour may have another parent. It may
  // also lie outside the world, with density 0.
  const int rows = levels[0].heightDegrees / levels[level].heightDegrees;
  const int columns = levels[0].widthDegrees / levels[level].widthDegrees;
  if (row + south < 0 || row + south >= rows || column + east < 0 || column + east >= columns)
    return std::nullopt;
  return withPlace(level, row + south, column + east);
}

TerrainNode TerrainNode::getParent() const {
  // Without this the root would read the table at -1.
  if (level == 0) return *this;
  return withPlace(level - 1, row / levels[level - 1].childRows, column / levels[level - 1].childColumns);
}

std::optional<TerrainNode> findFittingNode(const TerrainNode& root, const ChartPosition& northWest,
                                           const ChartPosition& southEast) {
  const auto isSame = [](const ChartPosition& a, const ChartPosition& b) {
    // Allows for rounded corners, yet is far below the leaves' one degree, so two nodes can't both
    // fit.
    constexpr double toleranceDegrees = 0.0001;
    return std::max(std::abs(a.longitude - b.longitude), std::abs(a.latitude - b.latitude)) <=
           toleranceDegrees;
  };
  // The tree's longitudes rise eastwards up to 400, so an eastern edge below the western one is
  // first raised by whole turns.
  ChartPosition end = southEast;
  if (end.longitude < northWest.longitude)
    end.longitude += 360 * std::ceil((northWest.longitude - end.longitude) / 360);
  const ChartPosition middle{(northWest.longitude + end.longitude) / 2,
                             (northWest.latitude + end.latitude) / 2};
  // A leaf as root gives nothing, since the loop needs a child to compare.
  for (TerrainNode node = root; node.getChildCount() != 0;) {
    node = node.getChildAt(middle);
    if (isSame(node.getNWCorner(), northWest) && isSame(node.getSECorner(), end)) return node;
  }
  return std::nullopt;
}
