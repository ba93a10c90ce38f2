#pragma once

#include <vector>

#include "practice/description/Description.h"

// What the ground must be like for the chart to be true. Each point's `feet` is the ground's height there.
struct Landscape {
  struct Strip {
    RegionPoint from, to;
  };
  struct Airfield {
    RegionPoint centre;  // one at 0 feet lies in the sea
    std::vector<Strip> runways;
  };

  std::vector<RegionLine> coasts;   // closed
  std::vector<RegionLine> lakes;    // closed, at the height of their water
  std::vector<RegionLine> valleys;  // along their floors
  std::vector<RegionPoint> peaks;
  std::vector<RegionPoint> obstacleFeet;
  std::vector<Airfield> airfields;
};

Landscape getLandscape(const Description& description);
// From the first end's threshold to the other's.
Landscape::Strip getStrip(const Statement& runway, const RegionPoint& airport);
