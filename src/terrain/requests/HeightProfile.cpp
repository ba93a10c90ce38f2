/*
 * Answers a height profile by asking the terrain for each position in turn.
 */
#include "terrain/requests/HeightProfile.h"

#include <algorithm>

#include "terrain/tree/TerrainHeights.h"

void fillHeightProfile(HeightProfile& profile, TerrainHeights& terrain) {
  profile.heights.clear();
  profile.samplesWithoutData.clear();
  for (const ChartPosition& position : profile.positions) {
    // The density is the reciprocal of the area: 0.25 square kilometres per sample ask for 4
    // samples per square kilometre.
    const auto height = terrain.getHeight(position, 1 / profile.sampleArea);
    if (!height) profile.samplesWithoutData.push_back(int(profile.heights.size()));
    profile.heights.push_back(height.value_or(0));
  }
  // Without positions, the extremes stay as they came.
  if (profile.heights.empty()) return;
  profile.lowest = std::ranges::min(profile.heights);
  profile.highest = std::ranges::max(profile.heights);
}
