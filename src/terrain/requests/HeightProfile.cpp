#include "terrain/requests/HeightProfile.h"

#include <algorithm>

#include "terrain/tree/TerrainHeights.h"

void fillHeightProfile(HeightProfile& profile, TerrainHeights& terrain) {
  profile.heights.clear();
  for (const ChartPosition& position : profile.positions)
    profile.heights.push_back(terrain.getHeight(position, 1 / profile.sampleArea).value_or(0));
  if (profile.heights.empty()) return;
  profile.lowest = std::ranges::min(profile.heights);
  profile.highest = std::ranges::max(profile.heights);
}
