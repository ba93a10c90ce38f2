/*
 * Tests whether a position or a rectangle meets a grid cell, and prints a cell for debugging. Both
 * tests first bring the given angles into the grid's range, so that they compare with the cell's
 * corners.
 */
#include "chart/IArea.h"

#include <cstdio>

#include "core/math/Angles.h"

bool IArea::isInside(ChartPosition position) const {
  constexpr double margin = 0.0001;  // so that rounding drops nothing between two cells
  const double latitude = wrapLatitude(position.latitude);
  const bool isBetweenParallels =
      southEast.latitude - margin <= latitude && latitude <= northWest.latitude + margin;
  // The margin is added before wrapping: for a cell from 10 to 10.5, longitude 9.99995 gives
  // 0.00005 and is inside. Without it the difference would wrap to 359.99995.
  const double eastOfMargin = Angle0to360(position.longitude - northWest.longitude + margin);
  return isBetweenParallels && eastOfMargin <= southEast.longitude - northWest.longitude + 2 * margin;
}

bool IArea::Overlap(ChartPosition otherNorthWest, ChartPosition otherSouthEast) const {
  if (wrapLatitude(otherNorthWest.latitude) < southEast.latitude) return false;
  if (wrapLatitude(otherSouthEast.latitude) > northWest.latitude) return false;
  const double west = Angle0to360Inclusive(otherNorthWest.longitude),
               east = Angle0to360Inclusive(otherSouthEast.longitude);
  const bool beginsInTime = west <= southEast.longitude, reachesUs = east >= northWest.longitude;
  const bool crossesZero = west > east;
  // Across longitude 0 one condition is enough: for 350 to 10, a cell at 355 begins in time and
  // one at 5 is reached, while one at 180 fails both.
  return crossesZero ? beginsInTime || reachesUs : beginsInTime && reachesUs;
}

void IArea::print() const {
  std::printf("NWEdge Long: %f, Lat: %f\n", northWest.longitude, northWest.latitude);
  std::printf("SEEdge Long: %f, Lat: %f\n", southEast.longitude, southEast.latitude);
  std::puts(isLeaf() ? "Elements:" : "Children:");
  for (const int child : getChildren()) std::printf("   %i\n", child);
  for (const AreaEntry& entry : getEntries()) std::printf("   %i\n", entry.index);
}
