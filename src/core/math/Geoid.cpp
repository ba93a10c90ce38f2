/*
 * Reads the height of the geoid from the table of half-degree nodes, blending the four nodes
 * around a position, and uses it to convert heights between the ellipsoid and mean sea level.
 */
#include "core/math/Geoid.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/math/Angles.h"
#include "core/math/GeoidGrid.h"

static double undulationAt(int row, int column) {
  // A stored 33088 means 33088 / 64 - 500 = 17 metres. The offset lets unsigned numbers hold
  // negative heights.
  const double stored = undulations[row * GeoidGrid::columns + column];
  return stored / GeoidGrid::stepsPerMetre - GeoidGrid::offset;
}

double getInterpolatedUndulation(double longitude, double latitude) {
  // Converting such a value to an integer index would be undefined. The NaN passes on through both
  // height conversions.
  if (!std::isfinite(longitude) || !std::isfinite(latitude)) return std::numeric_limits<double>::quiet_NaN();
  // Longitude 10.3 gives x = 20.6, so columns 20 and 21 are blended with the weights 0.4 and 0.6.
  // Column + 1 needs no limit, since the last column repeats longitude 0.
  const double x = Angle0to360(longitude) * GeoidGrid::nodesPerDegree;
  const double y = (90 - wrapLatitude(latitude)) * GeoidGrid::nodesPerDegree;
  const int column = static_cast<int>(x), row = static_cast<int>(y);
  const int nextRow = std::min(row + 1, GeoidGrid::rows - 1);  // beyond the pole there is no row
  const double north = std::lerp(undulationAt(row, column), undulationAt(row, column + 1), x - column);
  const double south =
      std::lerp(undulationAt(nextRow, column), undulationAt(nextRow, column + 1), x - column);
  return std::lerp(north, south, y - row);
}

double calcMSLFromWGS84Ellipsoid(double ellipsoidHeight, double longitude, double latitude) {
  return ellipsoidHeight - getInterpolatedUndulation(longitude, latitude);
}

double calcWGS84EllipsoidFromMSL(double height, double longitude, double latitude) {
  return height + getInterpolatedUndulation(longitude, latitude);
}
