/*
 * Works out the edges, densities, ids and relatives of tree nodes from one constant table of
 * levels. A node carries only its level, row, column and id, and getChild derives those of the
 * next level from them. withId and getChildAt choose a child by number or by position, and moves
 * sideways or upwards turn a row and column into a middle point and descend again from the root,
 * so no id is computed outside getChild. The densities are filled during static initialization, so
 * static objects elsewhere can't rely on them.
 */
#include "terrain/tree/MMTerrainNode.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "core/math/Geodesy.h"
#include "terrain/tree/MMData.h"

namespace {

// A leaf keeps these defaults, no splits and a subtree of itself alone, because the loop below
// leaves out the last entry.
struct Level {
  int widthDegrees, heightDegrees;
  int lonSplits = 0, latSplits = 0;
  int subtreeSize = 1;
};

constexpr int northOfRoot = 100;

constexpr auto levels = [] {
  std::array<Level, MMTerrainNode::leafLevel + 1> all = {
      {{400, 200}, {80, 40}, {16, 8}, {8, 4}, {4, 2}, {2, 1}, {1, 1}}};
  // Runs from fine to coarse, since each subtree size needs the one below it: 1, 3, 13, 53, 213,
  // 5326 and at the root 133151 nodes.
  for (int i = MMTerrainNode::leafLevel - 1; i >= 0; --i) {
    all[i].lonSplits = all[i].widthDegrees / all[i + 1].widthDegrees;
    all[i].latSplits = all[i].heightDegrees / all[i + 1].heightDegrees;
    all[i].subtreeSize = 1 + all[i].lonSplits * all[i].latSplits * all[i + 1].subtreeSize;
  }
  return all;
}();

// Samples per square kilometre. A node that reaches beyond a pole counts only its samples on this side.
double calculateDensity(const Level& level, int row) {
  const double top = northOfRoot - row * level.heightDegrees;
  // The top row of leaves reaches from 100 to 99, which gives north 90 and south 99 and so density
  // 0. The top row of 40-degree nodes keeps the part from 90 to 60.
  const double north = std::min(top, 90.0), south = std::max(top - level.heightDegrees, -90.0);
  if (north <= south) return 0;
  const double samplesPerSquareDegree =
      double(MMData::samplesPerSide) * MMData::samplesPerSide / (level.widthDegrees * level.heightDegrees);
  return samplesPerSquareDegree * (north - south) / calcConstrainedArea({0, north}, {1, south});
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
  // Offsets below 0 end in the first step and those beyond the last in the last. With steps of 80,
  // an offset of 80 gives 0 and 80.1 gives 1.
  int index = 0;
  while (index < count - 1 && offset > (index + 1) * step) ++index;
  return index;
}

}  // namespace

std::optional<MMTerrainNode> MMTerrainNode::withId(int id) {
  // Each child owns a run of consecutive ids as long as its subtree, so a division picks the
  // child: for 5327 it is 5326 / 5326 = 1, the root's second child, whose own id is 5327.
  MMTerrainNode node;
  if (id < 0 || id > node.countChildren()) return std::nullopt;
  while (node.id != id) node = node.getChild((id - node.id - 1) / levels[node.level + 1].subtreeSize);
  return node;
}

MMTerrainNode MMTerrainNode::at(int level, int row, int column) {
  const Level& size = levels[level];
  // The middle is half a node away from each edge, so rounding can't lead the descent into a
  // neighbour.
  const ChartPosition middle{(column + 0.5) * size.widthDegrees,
                             northOfRoot - (row + 0.5) * size.heightDegrees};
  MMTerrainNode node;
  while (node.level < level) node = node.getChildAt(middle);
  return node;
}

ChartPosition MMTerrainNode::getNWEdge() const {
  return {double(column * levels[level].widthDegrees),
          double(northOfRoot - row * levels[level].heightDegrees)};
}

ChartPosition MMTerrainNode::getSEEdge() const {
  const ChartPosition northWest = getNWEdge();
  return {northWest.longitude + levels[level].widthDegrees, northWest.latitude - levels[level].heightDegrees};
}

// The table knows only rows, so the columns that begin at 360 degrees or later are sorted out
// here. A node from 320 to 400 still has a density.
double MMTerrainNode::getDensity() const { return getNWEdge().longitude < 360 ? densities[level][row] : 0; }

int MMTerrainNode::getLonSplits() const { return levels[level].lonSplits; }
int MMTerrainNode::getLatSplits() const { return levels[level].latSplits; }
int MMTerrainNode::countChildren() const { return levels[level].subtreeSize - 1; }

MMTerrainNode MMTerrainNode::getChild(int childRow, int childColumn) const {
  MMTerrainNode child;
  child.level = level + 1;
  child.row = row * getLatSplits() + childRow;
  child.column = column * getLonSplits() + childColumn;
  child.id = id + 1 + (childRow * getLonSplits() + childColumn) * levels[child.level].subtreeSize;
  return child;
}

MMTerrainNode MMTerrainNode::getChildAt(const ChartPosition& position) const {
  const ChartPosition corner = getNWEdge();
  const Level& child = levels[level + 1];
  return getChild(findStep(corner.latitude - position.latitude, child.heightDegrees, getLatSplits()),
                  findStep(position.longitude - corner.longitude, child.widthDegrees, getLonSplits()));
}

std::optional<MMTerrainNode> MMTerrainNode::getNeighbour(int south, int east) const {
  // These counts include places outside the world. Nothing wraps round: column 0 has no western
  // neighbour.
  const int rows = levels[0].heightDegrees / levels[level].heightDegrees;
  const int columns = levels[0].widthDegrees / levels[level].widthDegrees;
  if (row + south < 0 || row + south >= rows || column + east < 0 || column + east >= columns)
    return std::nullopt;
  return at(level, row + south, column + east);
}

MMTerrainNode MMTerrainNode::getParent() const {
  if (level == 0) return *this;
  // Integer division undoes getChild: a leaf in column 7 has its parent in column 7 / 2 = 3, and
  // in the same row, because the last split is by longitude only.
  return at(level - 1, row / levels[level - 1].latSplits, column / levels[level - 1].lonSplits);
}

std::optional<MMTerrainNode> findFittingNode(const MMTerrainNode& root, const ChartPosition& northWest,
                                             const ChartPosition& southEast) {
  const auto isSame = [](const ChartPosition& a, const ChartPosition& b) {
    constexpr double toleranceDegrees = 0.0001;
    return std::max(std::abs(a.longitude - b.longitude), std::abs(a.latitude - b.latitude)) <=
           toleranceDegrees;
  };
  ChartPosition end = southEast;
  // Edges of 320 and 40 become 320 and 400, as ceil(280 / 360) adds one turn.
  if (end.longitude < northWest.longitude)
    end.longitude += 360 * std::ceil((northWest.longitude - end.longitude) / 360);
  const ChartPosition middle{(northWest.longitude + end.longitude) / 2,
                             (northWest.latitude + end.latitude) / 2};
  // A fitting node must contain the middle, so a single path down is enough. The given root itself
  // isn't compared.
  for (MMTerrainNode node = root; node.getChildrenCount() != 0;) {
    node = node.getChildAt(middle);
    if (isSame(node.getNWEdge(), northWest) && isSame(node.getSEEdge(), end)) return node;
  }
  return std::nullopt;
}
