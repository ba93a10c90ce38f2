#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "core/math/ChartPosition.h"

class TerrainHeights;

// The ground of a rectangle, for a shader to colour. The first pixel lies on the north-west corner, the last
// on the south-east one.
struct TerrainImage {
  // The question.
  ChartPosition northWest, southEast;
  int width = 0, height = 0;

  // The answer. A pixel is ARGB: green and blue hold 12000 + the height in metres, alpha and red the east and
  // north parts of the ground's normal, from -1 (0) to 1 (255). Ground without data is 0 m high, with
  // `unknownGround` set, and doesn't count for the heights.
  static constexpr std::uint32_t unknownGround = 0x8000;
  std::vector<std::uint32_t> pixels;
  bool allUndefined = true;
  float lowest = 0, average = 0, highest = 0;
};

// An image of a single row or column gets no pixels.
void fillTerrainImage(TerrainImage& image, TerrainHeights& terrain);
bool hasUnknownGround(std::span<const std::uint32_t> pixels);
