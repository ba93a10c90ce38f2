#pragma once

#include <list>
#include <optional>
#include <vector>

#include "procedures/profile/AirspaceSearch.h"
#include "terrain/requests/HeightProfile.h"

class IProcedure;

// A route seen from the side: the ground under it, the altitudes planned, and the airspaces that it crosses.
// Sample i lies at i / (count - 1) of the way. The maker of a profile fills in the course, asks the terrain
// with `requestHeightProfile(receiver, *profile)`, and passes the answer to `takeHeights`. The view that
// shows it has the airspaces found, some in each frame.
class SideProfile : public HeightProfile {
 public:
  // Where a procedure ends whose altitude the pilot can set.
  struct AltitudeMarker {
    int sample;
    IProcedure* procedure;
    std::optional<double> altitudeMetres;
  };
  // Where a procedure ends that flies to a chart element.
  struct TargetMarker {
    double distanceMetres;  // along the route
    int element;
  };

  // `sampleArea` is the area that one sample stands for, in square kilometres.
  SideProfile(unsigned count, double sampleArea, double courseLengthMetres);
  unsigned getCount() const { return unsigned(positions.size()); }
  void takeHeights(HeightProfile answered) { HeightProfile::operator=(std::move(answered)); }

  // Takes the planned altitudes from a profile of the same track.
  void takeAltitudes(SideProfile& other);

  double courseLengthMetres;
  std::vector<char> highlights;         // whether the course is highlighted there
  std::vector<float> plannedAltitudes;  // metres
  int altitudeChanges = 0;              // how often they have been exchanged
  int firstLegSamples = 0;              // how many samples lie on the leg that is being flown
  std::list<AltitudeMarker> altitudeMarkers;
  std::list<TargetMarker> targetMarkers;
  std::vector<AirspaceCrossing> airspaceCrossings;  // those found so far

  // Whether the search for airspaces was started, whether it is still going on, and whether it is finished.
  bool isAirspaceSearchStarted() const { return isSearchStarted; }
  bool isAirspaceSearchRunning() const { return isSearchStarted && !isSearchFinished; }
  bool isAirspaceSearchFinished() const { return isSearchStarted && isSearchFinished; }

  void startAirspaceSearch(IChartElementSource& chart);
  // Must be called after the chart has changed.
  void forgetAirspaceSearch() { isSearchStarted = isSearchFinished = false; }
  // Examines airspaces until the time is over, but at least one. True when all are done.
  bool continueAirspaceSearch(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant,
                              double budgetSeconds);
  // Frees what the search needed; the crossings stay.
  void finishAirspaceSearch() { search = {}; }
  // Does the whole search at once.
  void findAllAirspaces(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant);
  // Takes over the search for airspaces, finished or not, from a profile of the same track.
  void takeOverAirspaces(SideProfile& other);

 private:
  AirspaceSearch search;
  bool isSearchStarted = false, isSearchFinished = false;
};
