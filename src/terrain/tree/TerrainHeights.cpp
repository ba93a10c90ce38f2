/*
 * Turns a position and a wanted density into a height. getHeight brings the position into the
 * tree's range, asks the known ground for its tile, lets find choose the node, and interpolates in
 * that node's grid or, near its first samples, in a neighbour's. If that gives nothing, it falls
 * back on the part of the grid that belongs to the position's own tile. The last node found is
 * kept between calls, and the reference from find points to it, so it holds only until the next
 * find.
 */
#include "terrain/tree/TerrainHeights.h"

#include <cmath>

#include "core/math/Angles.h"

// Whole-number division: the spacing is exact only while HeightGrid::steps is a multiple of the
// node's size in degrees.
TerrainHeights::Samples::Samples(const TerrainNode& node) : first(node.getFirstSample()) {
  const ChartPosition northWest = node.getNWCorner(), southEast = node.getSECorner();
  rowsPerDegree = HeightGrid::steps / int(northWest.latitude - southEast.latitude);
  columnsPerDegree = HeightGrid::steps / int(southEast.longitude - northWest.longitude);
}

const TerrainHeights::Found& TerrainHeights::find(const ChartPosition& position, double density) {
  // The comparisons are strict because an edge may belong to the node next door; such a position
  // is looked up afresh.
  const bool isAsLast = last && last->density == density && position.longitude > last->northWest.longitude &&
                        position.longitude < last->southEast.longitude &&
                        position.latitude < last->northWest.latitude &&
                        position.latitude > last->southEast.latitude;
  if (isAsLast) return *last;
  TerrainNode node, child;
  while (node.getLevel() != TerrainNode::leafLevel) {
    child = node.getChildAt(position);
    // The root is taken untested, so there is a node even if its density is too high. A child that
    // equals the wanted density is not entered.
    if (!(child.getDensity() < density)) break;
    node = child;
  }
  // The area is that of the child where the descent stopped, not of the whole node: density
  // changes with the row, so a sibling might have been entered. At a leaf both are the same.
  return last.emplace(Found{node, Samples(node), density, child.getNWCorner(), child.getSECorner()});
}

std::optional<float> TerrainHeights::interpolate(const TerrainNode& node, const HeightGrid::Place& place) {
  const HeightGrid* grid = cache.getGrid(node);
  return grid ? grid->interpolate(place) : std::nullopt;
}

std::optional<float> TerrainHeights::interpolateAcrossBorder(const TerrainNode& node,
                                                             ChartPosition position) {
  const ChartPosition corner = node.getNWCorner(), first = node.getFirstSample();
  // Moving the position back by the first sample's distance from the corner shows whose samples
  // begin before it. With a first sample 1.5 steps east of the corner, a position 1 step east
  // lands 0.5 steps west of it, in the neighbour.
  ChartPosition begin{position.longitude - (first.longitude - corner.longitude),
                      position.latitude + (corner.latitude - first.latitude)};
  // Both move by a full turn, so that the position is still measured correctly from the
  // neighbour's first sample near 360 degrees.
  if (begin.longitude < 0) {
    begin.longitude += 360;
    position.longitude += 360;
  }
  const TerrainNode neighbour = TerrainNode::at(node.getLevel(), begin);
  return interpolate(neighbour, Samples(neighbour).find(position));
}

std::optional<float> TerrainHeights::carryOnOwnTile(const Found& found, const ChartPosition& position) {
  const HeightGrid* grid = cache.getGrid(found.node);
  if (!grid) return std::nullopt;
  // Finds where the tile's block begins in the node's grid. For a node with its corner at 8 east,
  // 50 north and a tile at 10 east, 49 north, that is 1 * rows and 2 * columns.
  const ChartPosition corner = found.node.getNWCorner(),
                      tile = TerrainNode::at(TerrainNode::leafLevel, position).getNWCorner();
  const auto [first, rows, columns] = found.samples;
  return grid->carryOn(found.samples.find(position), int(corner.latitude - tile.latitude) * rows,
                       int(tile.longitude - corner.longitude) * columns, rows, columns);
}

std::optional<float> TerrainHeights::getHeight(const ChartPosition& position, double density) {
  // One test for both: the sum is infinite or NaN as soon as either part is.
  if (!std::isfinite(position.longitude + position.latitude)) return std::nullopt;
  const ChartPosition inWorld{Angle0to360(position.longitude), wrapLatitude(position.latitude)};
  // A coarser grid may cover ground whose tile is missing, so this can't be left to the grid.
  if (!cache.getKnownGround().hasTile(inWorld)) return std::nullopt;
  const Found& found = find(inWorld, density);
  const HeightGrid::Place place = found.samples.find(inWorld);
  const bool isInGrid = place.row >= 0 && place.column >= 0;
  std::optional<float> height =
      isInGrid ? interpolate(found.node, place) : interpolateAcrossBorder(found.node, inWorld);
  if (!height) height = carryOnOwnTile(found, inWorld);
  if (!height) return std::nullopt;
  // The cast cuts towards zero, so half a metre is added away from zero first: 12.5 gives 13 and
  // -12.5 gives -13.
  return float(int(*height + std::copysign(0.5f, *height)));
}
