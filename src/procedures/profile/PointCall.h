#pragma once

#include <list>
#include <optional>
#include <vector>

#include "procedures/profile/AirspaceFill.h"
#include "terrain/requests/HeightProfile.h"

class IProcedure;

// A route seen from the side: the ground under it, the altitudes planned, and the airspaces that it crosses.
// Sample i lies i / (count - 1) of the way along it.
// Whoever makes it fills in the course, asks the terrain with `requestHeightPoints(receiver, *call)`, and
// gives it the answer with `takeHeights`. Whoever shows it has the airspaces found, a slice in each frame.
class PointCall : public HeightProfile {
 public:
  // Where a procedure ends whose altitude the pilot can set.
  struct AltitudeMarker {
    int sample;
    IProcedure* procedure;
    std::optional<double> altitude;  // metres
  };
  // Where a procedure ends that flies to a chart element.
  struct TargetMarker {
    double distance;  // metres along the route
    int element;
  };

  // The area that a sample stands for is in square kilometres.
  PointCall(unsigned count, double sampleArea, double courseLengthMetres);
  unsigned getCount() const { return unsigned(positions.size()); }
  void takeHeights(HeightProfile answered) { HeightProfile::operator=(std::move(answered)); }

  double courseLength;                  // metres
  std::vector<char> sampleFlags;        // whether the course is highlighted there
  std::vector<float> plannedAltitudes;  // metres
  int firstLegSamples = 0;              // so many lie on the leg that is being flown
  std::list<AltitudeMarker> altitudeMarkers;
  std::list<TargetMarker> targetMarkers;
  std::vector<AirspaceCrossing> airspaceCrossings;  // those found so far

  // Started; started and not finished; finished.
  bool isFilled() const { return filled; }
  bool isFilling() const { return filled && !fillFinished; }
  bool isFillingFinished() const { return filled && fillFinished; }

  void prepareAirspaceFill(IChartElementSource& chart);
  // Examines airspaces until the time is over, at least one. True when all are done.
  bool continueAirspaceFill(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant,
                            double budgetSeconds);
  // Frees what the search needed; the crossings stay.
  void finishAirspaceFill() { fill = {}; }
  // All three at once.
  void fillAirspaceList(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant);
  // Takes over the search, finished or not, of a profile of the same track.
  void spliceFilledAirspaces(PointCall& other);

 private:
  AirspaceFill fill;
  bool filled = false, fillFinished = false;
};
