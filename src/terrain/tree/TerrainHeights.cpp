#include "terrain/tree/TerrainHeights.h"

#include <cmath>

#include "core/math/Angles.h"

const TerrainNode& TerrainHeights::findNode(const ChartPosition& position, double density) {
  const bool isAsLast = last && last->density == density && position.longitude > last->northWest.longitude &&
                        position.longitude < last->southEast.longitude &&
                        position.latitude < last->northWest.latitude &&
                        position.latitude > last->southEast.latitude;
  if (isAsLast) return last->node;
  TerrainNode node, child;
  while (node.getLevel() != TerrainNode::leafLevel) {
    child = node.getChildAt(position);
    if (!(child.getDensity() < density)) break;
    node = child;
  }
  last = Found{node, density, child.getNWCorner(), child.getSECorner()};
  return last->node;
}

static std::optional<int> getRawHeight(const TerrainNode& node, const HeightGrid& grid,
                                       const ChartPosition& position, bool interpolate) {
  const ChartPosition first = node.getNWCorner(), last = node.getSECorner();
  const auto row = float((position.latitude - first.latitude) / (last.latitude - first.latitude));
  const auto column = float((position.longitude - first.longitude) / (last.longitude - first.longitude));
  return interpolate ? grid.getInterpolated(row * HeightGrid::steps, column * HeightGrid::steps)
                     : grid.getNearest(row * HeightGrid::steps, column * HeightGrid::steps);
}

std::optional<float> TerrainHeights::getHeight(const ChartPosition& position, double density,
                                               bool interpolate) {
  if (!std::isfinite(position.longitude + position.latitude)) return std::nullopt;
  const ChartPosition inWorld{Angle0to360(position.longitude), wrapLatitude(position.latitude)};
  if (!cache.getKnownGround().hasTile(inWorld)) return std::nullopt;
  for (TerrainNode node = findNode(inWorld, density);; node = node.getParent()) {
    const HeightGrid* grid = cache.getGrid(node);
    if (!grid) return std::nullopt;
    const std::optional<int> height = getRawHeight(node, *grid, inWorld, interpolate);
    if (height || node.getLevel() == 0) return float(height.value_or(0));
  }
}
