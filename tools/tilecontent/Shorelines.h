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

  // Reads the text that ncdump prints for a binned GSHHG file. Throws if something is missing.
  static Shorelines read(const std::string& path);

  std::vector<std::vector<ChartPosition>> lines;
  std::vector<Sample> samples;  // one every few degrees
};
