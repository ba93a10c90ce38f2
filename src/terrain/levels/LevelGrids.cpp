/*
 * Builds a coarse grid in steps. Averaging the children fills all but the last row and column,
 * which then come from the first samples of the neighbours. So the neighbours must have been
 * averaged before the edges are synchronized.
 */
#include "terrain/levels/LevelGrids.h"

#include <algorithm>
#include <cmath>

static constexpr int last = HeightGrid::steps;

// Voids don't count, so a single measured sample is enough for a result: 100, 101, 104 and a void
// give 305 / 3, rounded to 102.
static std::int16_t averageBlock(const HeightGrid& grid, int top, int left, int rows, int columns) {
  int sum = 0, count = 0;
  for (int row = top; row < top + rows; ++row)
    for (int column = left; column < left + columns; ++column) {
      const int sample = grid.at(row, column);
      if (sample == HeightGrid::voidSample) continue;
      sum += sample;
      ++count;
    }
  return count == 0 ? HeightGrid::voidSample : std::int16_t(std::lround(double(sum) / count));
}

std::unique_ptr<HeightGrid> averageChildren(const TerrainNode& node, const GridSource& source) {
  const int across = node.getChildColumns(), down = node.getChildRows();
  // The steps must be divisible by both counts, or a strip between the children's parts would stay
  // void.
  const int width = HeightGrid::steps / across, height = HeightGrid::steps / down;  // of a child's part
  std::unique_ptr<HeightGrid> grid;
  for (int index = 0; index < node.getChildCount(); ++index) {
    if (node.getChild(index).isOutsideWorld()) continue;
    const std::unique_ptr<HeightGrid> child = source(node.getChild(index));
    if (!child) continue;
    // Parts of missing children are never written, so they keep the void set here.
    if (!grid) {
      grid = std::make_unique<HeightGrid>();
      std::ranges::fill(grid->samples, HeightGrid::voidSample);
    }
    // Children are numbered row by row from the north-west: with two across, index 3 lies in the
    // second row and second column.
    const int top = index / across * height, left = index % across * width;
    for (int row = 0; row < height; ++row)
      for (int column = 0; column < width; ++column)
        grid->at(top + row, left + column) = averageBlock(*child, row * down, column * across, down, across);
  }
  return grid;
}

void synchronizeWithNeighbours(const TerrainNode& node, HeightGrid& grid, const GridSource& source) {
  // A neighbour 90 degrees wide that begins at 360 is replaced by the fourth one to its west,
  // which begins at 0.
  const auto neighbour = [&](int south, int east) {
    std::optional<TerrainNode> other = node.getNeighbour(south, east);
    // Going on at longitude 0 here spares such a node from being written once more for it.
    if (other && other->getNWCorner().longitude == 360)
      other = other->getNeighbour(0, -360 / int(other->getSECorner().longitude - 360));
    return other ? source(*other) : nullptr;
  };
  // The loops stop before the corner, which only the south-eastern neighbour supplies. Without a
  // neighbour the samples stay as they are.
  if (const auto eastern = neighbour(0, 1))
    for (int row = 0; row < last; ++row) grid.at(row, last) = eastern->at(row, 0);
  if (const auto southern = neighbour(1, 0))
    for (int column = 0; column < last; ++column) grid.at(last, column) = southern->at(0, column);
  if (const auto southEastern = neighbour(1, 1)) grid.at(last, last) = southEastern->at(0, 0);
}

bool containsLongitude360(const TerrainNode& node) {
  return node.getNWCorner().longitude <= 360 && node.getSECorner().longitude >= 360;
}

// Call this only if `containsLongitude360` holds, or the seam would lie outside the grid. A node
// from 270 to 360 finds the one at 0 by going three to the west, and its seam is the last column.
// A seam further inside also fills the column after it.
void synchronizeAtLongitude0(const TerrainNode& node, HeightGrid& grid, const GridSource& source) {
  const int west = int(node.getNWCorner().longitude), width = int(node.getSECorner().longitude) - west;
  const std::unique_ptr<HeightGrid> first = source(*node.getNeighbour(0, -west / width));
  if (!first) return;
  const int seam = (360 - west) * HeightGrid::steps / width;
  for (int row = 0; row <= last; ++row)
    grid.at(row, seam) = grid.at(row, std::min(seam + 1, last)) = first->at(row, 0);
}
