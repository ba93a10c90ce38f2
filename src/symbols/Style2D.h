#pragma once

// The chart's colours. The numbers are stored in the pilot's preferences.
enum class Style2D {
  DARK = 0,
  LIGHT = 1,
  LIGHT_TILES = 2,  // the light colours over map tiles
};
