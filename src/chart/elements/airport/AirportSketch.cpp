/*
 * Turns an airport's runways into a flat sketch, measured in metres around the airport's position.
 * The AirportSketch constructor picks the runways to draw, each RunwaySketch places its own two
 * ends, and addRunwaySketch stores the result and widens the bounds and the radius.
 * calculatePositionFactor derives the scale from these bounds, so it holds only for the runways
 * added so far.
 */
#include "chart/elements/airport/AirportSketch.h"

#include <algorithm>
#include <cmath>

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/math/Geodesy.h"

static irr::core::vector3d<double> locateEnd(const AirportElement& airport, const Runway& runway,
                                             bool first) {
  return toLocalFrame(airport.position, selectThresholdPosition(airport, runway, first),
                      selectThresholdElevation(airport, runway, first).value_or(0));
}

RunwaySketch::RunwaySketch(const AirportElement& airport, const Runway& runway)
    : runway(&runway), end0(locateEnd(airport, runway, true)), end1(locateEnd(airport, runway, false)) {
  // Needs both ends in place, because the shift is at right angles to the line between them.
  correctThresholdPositions(runway, end0, end1);
}

AirportSketch::AirportSketch(const AirportElement& airport)
    : origin(airport.position), eastPoint(airport.position) {
  // The water lanes of a large airport would be guessed right across its other runways.
  const bool hidesWater =
      airport.runways.size() >= 3 && !std::ranges::all_of(airport.runways, &Runway::isWater);
  for (const Runway& runway : airport.runways) {
    // Without a threshold, a land runway of 150 ft is left out and one of 151 ft is drawn.
    const bool isLong = runway.lengthFeet > Runway::longestPadFeet || runway.lengthFeet < 0;
    if (runway.hasThreshold() || (isLong && !(hidesWater && runway.isWater())))
      addRunwaySketch(RunwaySketch(airport, runway));
  }
}

void AirportSketch::addRunwaySketch(const RunwaySketch& runway) {
  runwaySketches.push_back(runway);
  for (const auto& end : {runway.end0, runway.end1}) {
    minX = std::min(minX, float(end.X));
    maxX = std::max(maxX, float(end.X));
    minZ = std::min(minZ, float(end.Z));
    maxZ = std::max(maxZ, float(end.Z));
    radius = std::max(radius, float(std::hypot(end.X, end.Z)));
  }
  eastPoint = fromLocalFrame(origin, {radius, 0, 0});
}

float AirportSketch::calculatePositionFactor(const irr::core::recti& area) const {
  constexpr double filledShare = 0.7;
  float factor = 1;
  const auto fit = [&](float reachMetres, int pixels) {
    // An area 401 pixels wide leaves int(280.7) / 2 = 140 pixels on each side, so a reach of 1400
    // m gives 0.1. A sketch without runways has a reach of -1e8 and keeps the factor at 1.
    if (reachMetres > 1) factor = std::min(factor, float(int(pixels * filledShare) / 2) / reachMetres);
  };
  fit(std::max(-minX, maxX), area.getWidth());
  fit(std::max(-minZ, maxZ), area.getHeight());
  return factor;
}
