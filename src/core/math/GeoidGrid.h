#pragma once

#include <array>
#include <cstdint>

// Heights of the geoid EGM96 every half degree: rows from the north pole to the south pole, columns eastward
// from longitude 0 round to 0 again.
struct GeoidGrid {
  static constexpr int nodesPerDegree = 2;
  static constexpr int rows = 180 * nodesPerDegree + 1;
  static constexpr int columns = 360 * nodesPerDegree + 1;
  // A stored value is (metres + offset) * stepsPerMetre.
  static constexpr double offset = 500;
  static constexpr int stepsPerMetre = 64;
};

// The table itself, row after row. The build generates it with tools/geoidgrid.
extern const std::array<std::uint16_t, GeoidGrid::rows * GeoidGrid::columns> undulations;
