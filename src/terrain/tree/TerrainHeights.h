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
  // kilometre; nothing where that has no grid, nor where the position's own tile is missing.
  std::optional<float> getHeight(const ChartPosition& position, double density);

  GridCache& getCache() { return cache; }

 private:
  // Where a node's samples stand.
  struct Samples {
    explicit Samples(const TerrainNode& node);
    // North and west of the first sample the place is below 0.
    HeightGrid::Place find(const ChartPosition& position) const {
      return {float((first.latitude - position.latitude) * rowsPerDegree),
              float((position.longitude - first.longitude) * columnsPerDegree)};
    }
    ChartPosition first;
    int rowsPerDegree, columnsPerDegree;
  };
  // The node that was found for a density, and the area in which it is the right one.
  struct Found {
    TerrainNode node;
    Samples samples;
    double density;
    ChartPosition northWest, southEast;
  };

  const Found& find(const ChartPosition& position, double density);
  // These give nothing where one of the four samples round the place is unknown.
  std::optional<float> interpolate(const TerrainNode& node, const HeightGrid::Place& place);
  // Near the northern and western edges of a coarser level's node, the samples round a position begin in the
  // neighbour.
  std::optional<float> interpolateAcrossBorder(const TerrainNode& node, ChartPosition position);
  // For a position beside unknown ground.
  std::optional<float> carryOnOwnTile(const Found& found, const ChartPosition& position);

  GridCache cache;
  std::optional<Found> last;  // mostly the next sample of an image lies there too
};
