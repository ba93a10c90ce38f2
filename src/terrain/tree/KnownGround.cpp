/*
 * Marks in a set of bits which squares have a tile, each found by the tile's south-east corner.
 */
#include "terrain/tree/KnownGround.h"

#include "terrain/levels/DirtyFlag.h"
#include "terrain/tree/TileFile.h"

KnownGround::KnownGround(const std::string& folder) : levelsFinished(!isTerrainDirty(folder)) {
  for (const TerrainNode& node : listTiles(folder))
    if (isTile(node)) tiles.set(findSquare(node.getSECorner()));
}

bool KnownGround::forgetTile(const TerrainNode& node) {
  if (!isTile(node) || !tiles[findSquare(node.getSECorner())]) return false;
  tiles.reset(findSquare(node.getSECorner()));
  return true;
}

// This must be quick: it runs for each of an image's million samples.
std::size_t KnownGround::findSquare(const ChartPosition& position) {
  // A whole number belongs to the square before it, as a south-east corner must fall into its own
  // tile: 9.0 gives 8, 9.3 gives 9, and 0 stays 0.
  const auto find = [](double offset) {
    const int square = int(offset);
    return std::size_t(square - (square == offset && square > 0));
  };
  return find(90 - position.latitude) * columns + find(position.longitude);
}
