#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "terrain/tree/GridCache.h"
#include "terrain/tree/TerrainNode.h"

// Looks heights up in the files of a terrain folder, and so may take a while. For one thread at a time.
class TerrainHeights {
 public:
  TerrainHeights(std::string folder, int cacheSize) : cache(std::move(folder), cacheSize) {}

  // Whole metres above the sea, from the finest level that has fewer than `density` samples per square
  // kilometre; nothing where that has no grid, nor where the position's own tile is missing. A void is
  // answered by the levels above it, or else is 0.
  std::optional<float> getHeight(const ChartPosition& position, double density, bool interpolate = true);

  GridCache& getCache() { return cache; }

 private:
  // The node that was found for a density, and the area in which it is the right one.
  struct Found {
    TerrainNode node;
    double density;
    ChartPosition northWest, southEast;
  };

  const TerrainNode& findNode(const ChartPosition& position, double density);

  GridCache cache;
  std::optional<Found> last;  // mostly the next sample of an image lies there too
};
