#pragma once

#include <bitset>
#include <string>

#include "core/math/ChartPosition.h"
#include "terrain/tree/TerrainNode.h"

// Tells for which ground a terrain folder has tiles, without reading them. The folder is listed once, so the
// object is only right until the files change.
class KnownGround {
 public:
  explicit KnownGround(const std::string& folder);

  // Whether the position's own square degree has a tile. Longitudes go from 0 to 360; an edge belongs to the
  // northern and western tile, as everywhere in the tree.
  bool hasTile(const ChartPosition& position) const { return tiles[findSquare(position)]; }
  // Counts a tile as missing from now on. False for a node that isn't a tile of this folder.
  bool forgetTile(const TerrainNode& node);
  // False while tiles have changed and the coarser levels haven't followed.
  bool areLevelsFinished() const { return levelsFinished; }

 private:
  static constexpr int columns = 360, rows = 180;
  static bool isTile(const TerrainNode& node) {
    return node.getLevel() == TerrainNode::leafLevel && !node.isOutsideWorld();
  }
  static std::size_t findSquare(const ChartPosition& position);

  std::bitset<columns * rows> tiles;
  bool levelsFinished;
};
