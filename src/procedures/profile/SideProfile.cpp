/*
 * Holds the sampled course of a route and finds its airspaces bit by bit. A search is started,
 * continued within a time budget and then freed, while two flags record how far it has come.
 * Planned altitudes and search results can also be moved over from another profile, which needs
 * the same samples.
 */
#include "procedures/profile/SideProfile.h"

#include <limits>
#include <utility>

#include "core/time/Timing.h"

SideProfile::SideProfile(unsigned count, double area, double courseLengthMetres)
    : courseLengthMetres(courseLengthMetres), highlights(count), plannedAltitudes(count) {
  positions.resize(count);
  sampleArea = area;
}

void SideProfile::takeAltitudes(SideProfile& other) {
  // Swapping avoids a copy and leaves the other profile with the old altitudes. The counter tells
  // a viewer that something has changed.
  plannedAltitudes.swap(other.plannedAltitudes);
  ++altitudeChanges;
}

void SideProfile::startAirspaceSearch(IChartElementSource& chart) {
  search = AirspaceSearch(chart, positions);
  airspaceCrossings.clear();
  isSearchStarted = true;
  // Reset as well, since an earlier search may have finished.
  isSearchFinished = false;
}

bool SideProfile::continueAirspaceSearch(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant,
                                         double budgetSeconds) {
  const double start = getSecs();
  while (!search.isFinished()) {
    for (const AirspaceCrossing& crossing : search.examineNext(chart, positions, isIrrelevant))
      airspaceCrossings.push_back(crossing);
    if (getSecs() - start >= budgetSeconds) break;
  }
  return isSearchFinished = search.isFinished();
}

void SideProfile::findAllAirspaces(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant) {
  if (!isSearchStarted) startAirspaceSearch(chart);
  continueAirspaceSearch(chart, isIrrelevant, std::numeric_limits<double>::infinity());
  finishAirspaceSearch();
}

void SideProfile::takeOverAirspaces(SideProfile& other) {
  isSearchStarted = other.isSearchStarted;
  // The other profile gives its search away and must not appear to be still running.
  isSearchFinished = std::exchange(other.isSearchFinished, true);
  search = std::exchange(other.search, {});
  airspaceCrossings = std::exchange(other.airspaceCrossings, {});
}
