#pragma once

#include <vector>

#include "core/math/ChartPosition.h"

class TerrainHeights;

// The ground along a line.
struct HeightProfile {
  // The question.
  std::vector<ChartPosition> positions;
  double sampleArea = 1;  // square kilometres that one sample stands for: the larger, the coarser the level

  // The answer, in metres. Ground without data is 0.
  std::vector<float> heights;
  std::vector<int> samplesWithoutData;  // ascending
  float highest = -10000, lowest = 10000;
};

// Receives the height profiles that it has requested from the terrain.
class IHeightProfileReceiver {
 public:
  virtual ~IHeightProfileReceiver() = default;
  virtual void OnHeightProfileResult(HeightProfile answered) = 0;
};

void fillHeightProfile(HeightProfile& profile, TerrainHeights& terrain);
