#pragma once

#include <cstdint>
#include <optional>
#include <vector>

// The heights over one node's rectangle, in metres above the sea: rows from north to south, each from west to
// east. The outermost samples lie on the edges, so neighbours share them.
struct HeightGrid {
  static constexpr int steps = 1200, samplesPerSide = steps + 1;
  static constexpr std::int16_t voidSample = -32768;  // there is no measured height

  std::int16_t& at(int row, int column) { return samples[row * samplesPerSide + column]; }
  std::int16_t at(int row, int column) const { return samples[row * samplesPerSide + column]; }

  // The sample nearest to a place, which is given from 0 to `steps`. Nothing in a void.
  std::optional<int> getNearest(float row, float column) const;
  // The height interpolated between the samples round a place. Beside a void it is one of the measured
  // samples.
  std::optional<int> getInterpolated(float row, float column) const;

  std::vector<std::int16_t> samples = std::vector<std::int16_t>(samplesPerSide * samplesPerSide);
};
