#pragma once

#include "engine/Engine.h"

// Where the tiles of the setup profiles stand: in as many columns as the width has room for, in the middle of
// the area. In pixels.
struct ProfileGrid {
  ProfileGrid(const irr::core::recti& area, double meanSide, int tileCount);

  int columns, rows;
  int gap, tile;           // a gap, a square tile, a gap, ...
  irr::core::recti place;  // shorter than all rows together where they have to scroll
  bool isScrolled;
};
