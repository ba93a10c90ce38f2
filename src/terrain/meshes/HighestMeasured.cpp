/*
 * Goes through the one-degree tiles that touch a rectangle round the centre, and reads in each
 * only the samples inside it. The void doubles as "nothing found", which relies on its being lower
 * than any measured height.
 */
#include "terrain/meshes/HighestMeasured.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "terrain/tree/GridCache.h"

// The samples between two offsets from a tile's first edge, in degrees.
struct SampleRange {
  // Rounds inward, so no sample outside the offsets counts. If none lies between them, `first`
  // exceeds `last` and the search yields a void.
  SampleRange(double from, double to)
      : first(int(std::ceil(std::clamp(from, 0.0, 1.0) * HeightGrid::steps))),
        last(int(std::floor(std::clamp(to, 0.0, 1.0) * HeightGrid::steps))) {}
  int first, last;
};

static int findHighest(const HeightGrid& grid, const SampleRange& rows, const SampleRange& columns) {
  std::int16_t highest = HeightGrid::voidSample;
  for (int row = rows.first; row <= rows.last; ++row)
    for (int column = columns.first; column <= columns.last; ++column)
      highest = std::max(highest, grid.at(row, column));
  return highest;
}

std::optional<int> findHighestMeasured(const ChartPosition& centre, GridCache& tiles) {
  constexpr double reachMetres = 11000, widestDegrees = 6;  // round a pole there are too many tiles
  ChartPosition northWest, southEast;
  calcRectangleAround(northWest, southEast, centre, 2 * reachMetres);
  if (southEast.longitude - northWest.longitude > widestDegrees) return std::nullopt;

  int highest = HeightGrid::voidSample;
  for (double south = std::floor(southEast.latitude); south < std::min(northWest.latitude, 90.0); ++south)
    for (double west = std::floor(northWest.longitude); west < southEast.longitude; ++west) {
      // Half a degree more aims at the tile's middle, clear of its edges. Only the lookup wraps
      // the longitude: `west` itself may be -1, so that the column offsets below stay right.
      const HeightGrid* grid =
          tiles.getGrid(TerrainNode::at(TerrainNode::leafLevel, {Angle0to360(west + 0.5), south + 0.5}));
      if (!grid) continue;
      // Rows count from the north. For latitudes 47.95 to 48.15, the tile from 48 to 49 is read
      // from 0.85 to its last row, and the one below from its first row to 0.05.
      const double north = south + 1;
      highest = std::max(highest, findHighest(*grid, {north - northWest.latitude, north - southEast.latitude},
                                              {northWest.longitude - west, southEast.longitude - west}));
    }
  return highest == HeightGrid::voidSample ? std::nullopt : std::optional(highest);
}
