#pragma once

#include <list>
#include <optional>
#include <vector>

#include "procedures/profile/AirspaceFill.h"
#include "terrain/requests/HeightProfile.h"

class IProcedure;

// A route seen from the side: the ground under it, the altitudes planned, and the airspaces that it crosses.
// Sample i lies at i / (count - 1) of the way. The maker of a profile fills in the course, asks the terrain
// with `requestHeightPoints(receiver, *call)`, and passes the answer to `takeHeights`. The view that shows it
// has the airspaces found, some in each frame.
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

  // `sampleArea` is the area that one sample stands for, in square kilometres.
  PointCall(unsigned count, double sampleArea, double courseLengthMetres);
  unsigned getCount() const { return unsigned(positions.size()); }
  void takeHeights(HeightProfile answered) { HeightProfile::operator=(std::move(answered)); }

  double courseLength;                  // metres
  std::vector<char> sampleFlags;        // whether the course is highlighted there
  std::vector<float> plannedAltitudes;  // metres
  int firstLegSamples = 0;              // how many samples lie on the leg that is being flown
  std::list<AltitudeMarker> altitudeMarkers;
  std::list<TargetMarker> targetMarkers;
  std::vector<AirspaceCrossing> airspaceCrossings;  // those found so far

  // Whether the search for airspaces was started, whether it is still going on, and whether it is finished.
  bool isFilled() const { return filled; }
  bool isFilling() const { return filled && !fillFinished; }
  bool isFillingFinished() const { return filled && fillFinished; }

  void prepareAirspaceFill(IChartElementSource& chart);
  // Examines airspaces until the time is over, but at least one. True when all are done.
  bool continueAirspaceFill(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant,
                            double budgetSeconds);
  // Frees what the search needed; the crossings stay.
  void finishAirspaceFill() { fill = {}; }
  // Does the whole search at once.
  void fillAirspaceList(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant);
  // Takes over the search for airspaces, finished or not, from a profile of the same track.
  void spliceFilledAirspaces(PointCall& other);

 private:
  AirspaceFill fill;
  bool filled = false, fillFinished = false;
};
