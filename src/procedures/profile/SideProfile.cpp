#include "procedures/profile/SideProfile.h"

#include <limits>
#include <utility>

#include "core/time/Timing.h"

SideProfile::SideProfile(unsigned count, double area, double courseLengthMetres)
    : courseLengthMetres(courseLengthMetres), highlights(count), plannedAltitudes(count) {
  positions.resize(count);
  sampleArea = area;
}

void SideProfile::startAirspaceSearch(IChartElementSource& chart) {
  fill = AirspaceSearch(chart, positions);
  airspaceCrossings.clear();
  filled = true;
  fillFinished = false;
}

bool SideProfile::continueAirspaceSearch(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant,
                                         double budgetSeconds) {
  const double start = getSecs();
  while (!fill.isFinished()) {
    for (const AirspaceCrossing& crossing : fill.examineNext(chart, positions, isIrrelevant))
      airspaceCrossings.push_back(crossing);
    if (getSecs() - start >= budgetSeconds) break;
  }
  return fillFinished = fill.isFinished();
}

void SideProfile::findAllAirspaces(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant) {
  if (!filled) startAirspaceSearch(chart);
  continueAirspaceSearch(chart, isIrrelevant, std::numeric_limits<double>::infinity());
  finishAirspaceSearch();
}

void SideProfile::takeOverAirspaces(SideProfile& other) {
  filled = other.filled;
  fillFinished = std::exchange(other.fillFinished, true);
  fill = std::exchange(other.fill, {});
  airspaceCrossings = std::exchange(other.airspaceCrossings, {});
}
