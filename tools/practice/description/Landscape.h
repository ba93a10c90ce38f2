#pragma once

#include <vector>

#include "practice/description/Description.h"

// The ground that the chart requires. `feet` of each point is the ground's height there.
struct Landscape {
  struct Strip {
    RegionPoint from, to;
  };
  struct Airfield {
    RegionPoint centre;  // an airfield at 0 feet lies in the sea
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
// The runway from the threshold of its first end to that of the other.
Landscape::Strip getStrip(const Statement& runway, const RegionPoint& airport);
