#pragma once

#include <vector>

#include "chart/elements/airport/Runway.h"
#include "engine/Engine.h"

class AirportElement;

struct RunwaySketch {
  RunwaySketch(const AirportElement& airport, const Runway& runway);

  const Runway* runway;
  // Metres east (X) and north (Z) of the airport. Y is the elevation in feet, 0 where it isn't known.
  irr::core::vector3d<double> end0, end1;
};

// The runways of an airport that are worth drawing, and how far they reach.
class AirportSketch {
 public:
  explicit AirportSketch(const AirportElement& airport);

  void addRunwaySketch(const RunwaySketch& runway);

  const std::vector<RunwaySketch>& getRunwaySketches() const { return runwaySketches; }
  int getRunwaySketchCount() const { return int(runwaySketches.size()); }
  const RunwaySketch* getRunwaySketch(int i) const { return &runwaySketches[i]; }
  // The bounds of the runways, in metres from the origin. Without a runway each minimum lies above its
  // maximum.
  float getMinX() const { return minX; }
  float getMaxX() const { return maxX; }
  float getMinZ() const { return minZ; }
  float getMaxZ() const { return maxZ; }
  float getRadiusMetres() const { return radius; }
  ChartPosition getOrigin() const { return origin; }
  // One radius east of the origin.
  ChartPosition getEastPoint() const { return eastPoint; }

  // Pixels per metre, at most 1, at which the sketch fits the area with a margin when its origin is in the
  // middle.
  float calculatePositionFactor(const irr::core::recti& area) const;

 private:
  static constexpr float far = 1e8f;

  std::vector<RunwaySketch> runwaySketches;
  float minX = far, maxX = -far, minZ = far, maxZ = -far;
  float radius = 0;
  ChartPosition origin, eastPoint;
};
