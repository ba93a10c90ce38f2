#include "terrain/tree/TerrainHeights.h"

#include <cmath>

#include "core/math/Angles.h"

const MMTerrainNode& TerrainHeights::findNode(const ChartPosition& position, double density) {
  const bool isAsLast = last && last->density == density && position.longitude > last->northWest.longitude &&
                        position.longitude < last->southEast.longitude &&
                        position.latitude < last->northWest.latitude &&
                        position.latitude > last->southEast.latitude;
  if (isAsLast) return last->node;
  MMTerrainNode node, child;
  while (node.getLevel() != MMTerrainNode::leafLevel) {
    child = node.getChildAt(position);
    if (!(child.getDensity() < density)) break;
    node = child;
  }
  last = Found{node, density, child.getNWEdge(), child.getSEEdge()};
  return last->node;
}

static std::optional<int> getRawHeight(const MMTerrainNode& node, const MMData& grid,
                                       const ChartPosition& position, bool interpolate) {
  const ChartPosition first = node.getNWEdge(), last = node.getSEEdge();
  const auto row = float((position.latitude - first.latitude) / (last.latitude - first.latitude));
  const auto column = float((position.longitude - first.longitude) / (last.longitude - first.longitude));
  return interpolate ? grid.getInterpolated(row * MMData::steps, column * MMData::steps)
                     : grid.getNearest(row * MMData::steps, column * MMData::steps);
}

std::optional<float> TerrainHeights::getHeight(const ChartPosition& position, double density,
                                               bool interpolate) {
  if (!std::isfinite(position.longitude + position.latitude)) return std::nullopt;
  const ChartPosition inWorld{Angle0to360(position.longitude), Latitudinize(position.latitude)};
  if (!cache.getKnownGround().hasTile(inWorld)) return std::nullopt;
  for (MMTerrainNode node = findNode(inWorld, density);; node = node.getParent()) {
    const MMData* grid = cache.requestCachedTerrainData(node);
    if (!grid) return std::nullopt;
    const std::optional<int> height = getRawHeight(node, *grid, inWorld, interpolate);
    if (height || node.getLevel() == 0) return float(height.value_or(0));
  }
}
