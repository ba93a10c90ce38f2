#pragma once

#include <string>
#include <vector>

#include "core/math/ChartPosition.h"

// The world's shores, of the sea and of lakes. Longitudes run from 0 to 360.
struct Shorelines {
  struct Sample {
    ChartPosition position;
    bool isSea;
  };

  // From what ncdump prints of a binned GSHHG file. Throws where that lacks something.
  static Shorelines read(const std::string& path);

  std::vector<std::vector<ChartPosition>> lines;
  std::vector<Sample> samples;  // every few degrees
};
