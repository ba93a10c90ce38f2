#pragma once

#include <bitset>
#include <string>

#include "core/math/ChartPosition.h"

// Tells for which ground a terrain folder has true heights. The coarser levels reach far beyond the tiles
// that they are made from, and hold 0 there. The folder is read once, so the object is only right until the
// files change.
class KnownGround {
 public:
  explicit KnownGround(const std::string& folder);

  // Whether the position's own square degree has a tile. Longitudes go from 0 to 360; an edge belongs to the
  // northern and western tile, as everywhere in the tree.
  bool hasTile(const ChartPosition& position) const { return tiles[findSquare(position)]; }
  // False while tiles have changed and the coarser levels haven't followed.
  bool areLevelsFinished() const { return levelsFinished; }

 private:
  static constexpr int columns = 360, rows = 180;
  static std::size_t findSquare(const ChartPosition& position);

  std::bitset<columns * rows> tiles;
  bool levelsFinished;
};
