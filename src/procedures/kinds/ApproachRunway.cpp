/*
 * Gathers what an approach needs to know of one runway end, and finds that end again when the
 * chart's data has changed. `of` builds the result from indices, and both searches end in it, so
 * its refusals hold for them too. The searches rely on the name and position that `describe` makes
 * in the same way for every end.
 */
#include "procedures/kinds/ApproachRunway.h"

#include <algorithm>
#include <limits>

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/RunwayEnds.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "procedures/geometry/Measures.h"

static SavedThreshold describe(const AirportElement& airport, const Runway& runway, bool firstEnd) {
  return {convertStringToUpper(stripSpaces(firstEnd ? runway.Name0 : runway.Name1)),
          selectThresholdPosition(airport, runway, firstEnd)};
}

// `saved` comes from `describe` and not from the corrected ends, so that `findAgain` later
// compares positions obtained in the same way.
std::optional<LandingRunway> LandingRunway::of(const AirportElement& airport, int runwayIndex,
                                               bool firstEnd) {
  if (runwayIndex < 0 || runwayIndex >= std::ssize(airport.runways)) return std::nullopt;
  const Runway& runway = airport.runways[runwayIndex];
  const std::optional<int> elevationFeet = selectThresholdElevation(airport, runway, firstEnd);
  if (!elevationFeet) return std::nullopt;
  const RunwayEnds ends = selectAndCorrectThresholdPositions(airport, runway);
  return LandingRunway{.runwayIndex = runwayIndex,
                       .firstEnd = firstEnd,
                       .label = "RWY " + runway.getDesignator(firstEnd) + ' ' + airport.Ident,
                       .threshold = firstEnd ? ends.end0 : ends.end1,
                       .farEnd = firstEnd ? ends.end1 : ends.end0,
                       .elevationMetres = *elevationFeet * metresPerFoot,
                       .direction = selectRunwayDirection(runway, firstEnd),
                       .thresholdKnown = runway.getThreshold(firstEnd).has_value(),
                       .runwayLengthKnown = runway.lengthFeet > 0,
                       .accuracy = std::min(airport.getAccuracy(), runway.getAccuracy()),
                       .saved = describe(airport, runway, firstEnd)};
}

std::optional<LandingRunway> LandingRunway::findAgain(const AirportElement& airport,
                                                      const SavedThreshold& saved) {
  std::optional<LandingRunway> nearest;
  double least = std::numeric_limits<double>::infinity();
  for (int index = 0; index < std::ssize(airport.runways); ++index)
    for (const bool firstEnd : {true, false}) {
      const SavedThreshold end = describe(airport, airport.runways[index], firstEnd);
      // The name decides before any distance does. An empty saved name must not match, or the
      // first unnamed end would win over the nearest.
      if (!saved.name.empty() && end.name == saved.name) return of(airport, index, firstEnd);
      const double distance = calcDistance(saved.position, end.position);
      // Strictly less, so of two ends equally far away the one met first stays.
      if (distance < least) least = distance, nearest = of(airport, index, firstEnd);
    }
  return nearest;
}

std::optional<LandingRunway> LandingRunway::findIn(const AirportElement& changed) const {
  const std::optional<LandingRunway> found = findAgain(changed, saved);
  // `findAgain` may have fallen back on the nearest end. That is not accepted here: without an
  // equal, non-empty name, the old indices decide.
  const bool isSameName = found && !saved.name.empty() && found->saved.name == saved.name;
  return isSameName ? found : of(changed, runwayIndex, firstEnd);
}

bool LandingRunway::isSameAs(const LandingRunway& other) const {
  // Only what shapes the path is compared, and exactly. A runway that merely got another label,
  // index or accuracy still counts as the same.
  return calcDistance(threshold, other.threshold) == 0 && calcDistance(farEnd, other.farEnd) == 0 &&
         elevationMetres == other.elevationMetres && direction == other.direction;
}
