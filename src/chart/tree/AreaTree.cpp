/*
 * Divides the world into a fixed hierarchy of cells and records which elements touch which leaves.
 * A cell's number alone determines its place, so cells are created only when first asked for. To
 * insert an element, points are sampled along its outline and each is followed from the root down
 * to its leaves, which are remembered so that the element can be removed later even if it has
 * moved.
 */
#include "chart/tree/AreaTree.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "chart/tree/AreaLeaf.h"
#include "chart/tree/AreaNode.h"
#include "core/math/Geodesy.h"

namespace {

// A change here gives the cell numbers other places, and those numbers also stand in the vendors'
// lists and in the names of their images. Now a leaf measures half a degree each way: 360 / (5 * 3
// * 3 * 2 * 2 * 2 * 2) and 180 / (5 * 3 * 3 * 2 * 2 * 2 * 1).
struct Division {
  int columns, rows;
};
// How the cells of each level are divided, from the root down. Cells are numbered depth first.
constexpr std::array<Division, AreaTree::levelsAboveLeaves> divisions{
    {{5, 5}, {3, 3}, {3, 3}, {2, 2}, {2, 2}, {2, 2}, {2, 1}}};
constexpr std::size_t leafLevel = divisions.size();

// How many cells there are at and below a cell of that level.
constexpr int countCells(std::size_t level) {
  // From the leaves up this gives 1, 3, 13, 53, 213, 1918, 17263 and 431576.
  return level == leafLevel ? 1
                            : 1 + divisions[level].columns * divisions[level].rows * countCells(level + 1);
}
static_assert(countCells(0) == AreaTree::cellCount);

struct Place {
  int cell = IArea::rootIndex, parent = IArea::noParent;
  std::size_t level = 0;
  ChartPosition northWest{0, 90};
  double width = 360, height = 180;

  // Skips this cell and everything below the earlier children. Two levels above the leaves a child
  // takes 3 numbers, so the children are at +1, +4, +7 and +10.
  int getChildCell(int child) const { return cell + 1 + child * countCells(level + 1); }
  Place getChild(int child) const {
    const auto [columns, rows] = divisions[level];
    // Children go down each column from the north, then on to the next column east. Child 7 of the
    // root is in column 1, row 2, with its corner at longitude 72, latitude 18.
    const int column = child / rows, row = child % rows;
    const double childWidth = width / columns, childHeight = height / rows;
    const ChartPosition corner{northWest.longitude + column * childWidth,
                               northWest.latitude - row * childHeight};
    return {getChildCell(child), cell, level + 1, corner, childWidth, childHeight};
  }
};

// Walks down from the root: the distance to the wanted cell, divided by the size of a child's
// subtree, tells which child contains it. The number must be one of a cell in the tree, or the
// walk never meets it.
Place locate(int cell) {
  Place place;
  while (place.cell != cell) place = place.getChild((cell - place.cell - 1) / countCells(place.level + 1));
  return place;
}

std::unique_ptr<IArea> createCell(int cell) {
  const Place place = locate(cell);
  const ChartPosition southEast{place.northWest.longitude + place.width,
                                place.northWest.latitude - place.height};
  // Must come before the divisions are read, as they have no entry for the level of the leaves.
  if (place.level == leafLevel) return std::make_unique<AreaLeaf>(place.northWest, southEast, place.parent);
  std::vector<int> children(divisions[place.level].columns * divisions[place.level].rows);
  for (int child = 0; child < int(children.size()); ++child) children[child] = place.getChildCell(child);
  return std::make_unique<AreaNode>(place.northWest, southEast, place.parent, std::move(children));
}

void appendPointsBetween(ChartPosition from, ChartPosition to, std::vector<ChartPosition>& points) {
  constexpr double stepMetres = 10e3, longestMetres = 5000e3;
  const irr::core::vector3d<double> way = toLocalFrame(from, to, 0);
  const double length = way.getLength();
  // Longer lines get no points in between. A line of 25 km gets two, at 10 and 20 km.
  if (length > longestMetres) return;
  for (double metres = stepMetres; metres < length; metres += stepMetres)
    points.push_back(fromLocalFrame(from, way * (metres / length)));
}

// The element's own points, and more along its longer lines. Three or more points are a closed outline.
std::vector<ChartPosition> samplePoints(const IChartElement& element) {
  const int count = element.getOutlinePointCount();
  // Two points have one line, and a single point has none. From three on, the last point is joined
  // to the first.
  const int lineCount = count >= 3 ? count : count - 1;
  std::vector<ChartPosition> points;
  for (int i = 0; i < count; ++i) {
    const ChartPosition point = element.getOutlinePoint(i);
    points.push_back(point);
    if (i < lineCount) appendPointsBetween(point, element.getOutlinePoint((i + 1) % count), points);
  }
  return points;
}

}  // namespace

bool AreaTree::isLeaf(int cell) { return isCell(cell) && locate(cell).level == leafLevel; }

IArea& AreaTree::obtain(int cell) {
  if (!cells[cell]) cells[cell] = createCell(cell);
  return *cells[cell];
}

// The cast throws std::bad_cast if the number is that of an inner cell.
AreaLeaf& AreaTree::obtainLeaf(int leaf) { return dynamic_cast<AreaLeaf&>(obtain(leaf)); }

void AreaTree::collectLeavesAt(ChartPosition point, int cell, std::vector<int>& leaves) {
  const IArea& area = obtain(cell);
  if (!area.isInside(point)) return;
  if (area.isLeaf()) leaves.push_back(cell);
  // The search goes on after a hit, so a point that several cells count as inside reaches all of
  // them.
  for (const int child : area.getChildren()) collectLeavesAt(point, child, leaves);
}

std::vector<int> AreaTree::findLeavesTouchedBy(const IChartElement& element) {
  std::vector<int> leaves;
  // The sum isn't finite if either coordinate isn't, so one test is enough for both.
  for (const ChartPosition& point : samplePoints(element))
    if (std::isfinite(point.longitude + point.latitude)) collectLeavesAt(point, IArea::rootIndex, leaves);
  std::ranges::sort(leaves);
  // Many points fall into the same leaf, which would otherwise get the element's entry several
  // times.
  leaves.erase(std::unique(leaves.begin(), leaves.end()), leaves.end());
  return leaves;
}

void AreaTree::addEntries(int leaf, std::span<const AreaEntry> entries) { obtainLeaf(leaf).add(entries); }

void AreaTree::insert(const IChartElement& element, int index) {
  AreaEntry entry{index, {}};
  element.writeStaticData(entry.record);
  // The old entries go while leavesOfInserted still tells where they are. This makes inserting the
  // same index again an update.
  remove(index);
  leavesOfInserted[index] = findLeavesTouchedBy(element);
  for (const int leaf : leavesOfInserted[index]) addEntries(leaf, {&entry, 1});
}

void AreaTree::remove(int index) {
  // Only leaves recorded by insert are visited. Entries that came directly through addEntries
  // aren't recorded here, and an index that was never inserted changes nothing.
  const auto inserted = leavesOfInserted.extract(index);
  if (!inserted) return;
  for (const int leaf : inserted.mapped()) obtainLeaf(leaf).remove(index);
}
