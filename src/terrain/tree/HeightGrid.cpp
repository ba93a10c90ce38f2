#include "terrain/tree/HeightGrid.h"

#include <algorithm>
#include <array>
#include <cmath>

static int limit(int index) { return std::clamp(index, 0, HeightGrid::steps); }

std::optional<int> HeightGrid::getNearest(float row, float column) const {
  const int sample = at(limit(int(std::lround(row))), limit(int(std::lround(column))));
  return sample == voidSample ? std::nullopt : std::optional(sample);
}

std::optional<int> HeightGrid::getInterpolated(float row, float column) const {
  const int north = limit(int(row)), west = limit(int(column));
  const float southward = row - north, eastward = column - west;
  const int south = limit(north + (southward > 0)), east = limit(west + (eastward > 0));
  const std::array<int, 4> corners = {at(north, west), at(north, east), at(south, west), at(south, east)};
  if (std::ranges::count(corners, voidSample) != 0) {
    const auto measured = std::ranges::find_if(corners, [](int sample) { return sample != voidSample; });
    return measured == corners.end() ? std::nullopt : std::optional(*measured);
  }
  const float northern = corners[0] + (corners[1] - corners[0]) * eastward;
  const float southern = corners[2] + (corners[3] - corners[2]) * eastward;
  const float height = northern + (southern - northern) * southward;
  return int(height + std::copysign(0.5f, height));
}
