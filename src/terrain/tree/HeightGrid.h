#pragma once

#include <cstdint>
#include <optional>
#include <vector>

// The heights over one node's rectangle, in metres above the sea: rows from north to south, each from west to
// east. The outermost samples lie on the edges, so neighbours share them.
struct HeightGrid {
  static constexpr int steps = 1200, samplesPerSide = steps + 1;
  static constexpr std::int16_t voidSample = -32768;  // there is no measured height

  // A place between the samples, from 0 to `steps`.
  struct Place {
    float row, column;
  };

  std::int16_t& at(int row, int column) { return samples[row * samplesPerSide + column]; }
  std::int16_t at(int row, int column) const { return samples[row * samplesPerSide + column]; }

  // The height interpolated between the four samples round a place. Nothing if one of them is a void.
  std::optional<float> interpolate(const Place& place) const;
  // The same from the samples of an area alone, of at least two rows and columns. The place may lie a little
  // beside it: slopes that rise towards it go on, and no ground is lower than at the area's edge.
  std::optional<float> carryOn(const Place& place, int firstRow, int firstColumn, int rows,
                               int columns) const;

  // Raises each void to the highest known ground beside its hole, so that a hole in a ridge doesn't look like
  // a pass; a hole that is the sea becomes 0. A grid without any known height stays as it is.
  void fillVoids();

  std::vector<std::int16_t> samples = std::vector<std::int16_t>(samplesPerSide * samplesPerSide);
};
