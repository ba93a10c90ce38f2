/*
 * Keeps the samples of a course and runs the search for airspaces over them in slices of time. The
 * crossings pile up in a list while the search goes on, and remain when it is freed.
 */
#include "procedures/profile/PointCall.h"

#include <limits>
#include <utility>

#include "core/time/Timing.h"

PointCall::PointCall(unsigned count, double area, double courseLengthMetres)
    : courseLength(courseLengthMetres), sampleFlags(count), plannedAltitudes(count) {
  positions.resize(count);
  sampleArea = area;
}

void PointCall::prepareAirspaceFill(IChartElementSource& chart) {
  fill = AirspaceFill(chart, positions);
  airspaceCrossings.clear();
  filled = true;
  fillFinished = false;
}

bool PointCall::continueAirspaceFill(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant,
                                     double budgetSeconds) {
  const double start = getSecs();
  while (!fill.isFinished()) {
    for (const AirspaceCrossing& crossing : fill.examineNext(chart, positions, isIrrelevant))
      airspaceCrossings.push_back(crossing);
    // The clock is read after the work, so even a budget of 0 seconds makes progress.
    if (getSecs() - start >= budgetSeconds) break;
  }
  return fillFinished = fill.isFinished();
}

void PointCall::fillAirspaceList(IChartElementSource& chart, const IsIrrelevantAirspace& isIrrelevant) {
  // A search already begun is continued, which keeps its crossings.
  if (!filled) prepareAirspaceFill(chart);
  continueAirspaceFill(chart, isIrrelevant, std::numeric_limits<double>::infinity());
  finishAirspaceFill();
}

void PointCall::spliceFilledAirspaces(PointCall& other) {
  filled = other.filled;
  // The other profile loses its search, so it is marked finished and no longer counts as filling.
  fillFinished = std::exchange(other.fillFinished, true);
  fill = std::exchange(other.fill, {});
  airspaceCrossings = std::exchange(other.airspaceCrossings, {});
}
