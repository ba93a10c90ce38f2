#include "procedures/kinds/TrafficPatternApproach.h"

#include <algorithm>
#include <numbers>

#include "core/math/Geodesy.h"
#include "procedures/ProcedureRecord.h"
#include "procedures/geometry/Circuit.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Entries.h"

TrafficPatternApproach::TrafficPatternApproach(IChart* chart, const ProcedureRecord& record)
    : IApproach(chart, record), pattern{record.getFlag("isLeftTraffic"), record.getNumber("tpAltitude")} {}

void TrafficPatternApproach::writeToRecord(ProcedureRecord& record) const {
  IApproach::writeToRecord(record);
  record.setFlag("isLeftTraffic", pattern.isLeftTraffic);
  record.setNumber("tpAltitude", pattern.altitudeMetres);
}

// The point of the pattern that is nearest, when the turn that it takes to join there counts twice. Never the
// threshold, because a final comes before it.
static std::size_t findNearestPoint(const CourseList& arrival, ChartPosition start, double knots) {
  constexpr double turnWeight = 2;
  const auto cost = [&](const CourseElement& point) {
    return calcDistanceMetric(start, point.position, point.direction, knots, turnWeight);
  };
  return std::ranges::min_element(arrival.begin(), arrival.end() - 1, {}, cost) - arrival.begin();
}

static bool needsLoop(const CourseElement& start, const CourseElement& point, const Turning& turning) {
  const double threeQuartersOfCircle = 1.5 * std::numbers::pi * turning.getRadius();
  const double detour =
      calcLength(calcShortestEntry(start, point, turning)) - calcDistance(start.position, point.position);
  return detour > threeQuartersOfCircle;
}

// The nearest point may be too close to turn onto, so that the entry would circle across the runway. Then the
// next point before the final is chosen that can be joined without a circle, if there is one.
static std::size_t chooseJoiningPoint(const CourseList& arrival, std::size_t finalStart,
                                      const CourseElement& start, const Turning& turning) {
  const std::size_t nearest = findNearestPoint(arrival, start.position, turning.knots);
  for (std::size_t point = nearest; point < finalStart; ++point)
    if (!needsLoop(start, arrival[point], turning)) return point;
  return nearest;
}

CourseList TrafficPatternApproach::layOutTo(const LandingRunway& runway, const CourseList& final,
                                            const CourseElement& start) const {
  const double liftOffHeight = settings.checkAltitude ? 2 * settings.altitudeToleranceMetres : 33;
  const Circuit circuit = calcCircuit(
      final, {.liftOff = {runway.farEnd, runway.elevationMetres + liftOffHeight, runway.direction},
              .elevationMetres = runway.elevationMetres,
              .patternAltitudeMetres = pattern.altitudeMetres,
              .isLeft = pattern.isLeftTraffic,
              .knots = settings.targetGroundSpeedKnots});
  const std::span<const CourseElement> arrival = circuit.arrival;
  const std::size_t joining =
      chooseJoiningPoint(circuit.arrival, arrival.size() - final.size(), start, getTurning());

  CourseList path = calcShortestEntry(start, arrival[joining], getTurning());
  append(path, arrival.subspan(joining));
  append(path, circuit.departure);
  // Where the departure meets the arrival, the flat frames leave a gap of centimetres, whose direction means
  // nothing.
  if (calcDistance(path.back().position, arrival.front().position) < arrivalDistance) path.pop_back();
  append(path, arrival.first(joining + 1));
  return path;
}

void TrafficPatternApproach::raise(double metres) {
  IApproach::raise(metres);
  pattern.altitudeMetres += metres;
}

// Finds the threshold's point: only the way into the pattern and the departure are highlighted, and the
// threshold is the last point before the departure.
void TrafficPatternApproach::OnLaidOut() {
  const CourseList& path = getCourseList();
  const auto arrival = std::ranges::find(path, false, &CourseElement::highlight);
  const auto departure = std::ranges::find(arrival, path.end(), true, &CourseElement::highlight);
  thresholdPoint = departure - path.begin() - 1;
  stage = BEFORE_THRESHOLD;
}

bool TrafficPatternApproach::isFinished(const FlightState& state, const ClosestPoint& closest) {
  const CourseList& path = getCourseList();
  const double fromEnd = calcDistance(state.position, path.back().position);
  if (stage == BEFORE_THRESHOLD && hasArrivedAt(path, thresholdPoint, closest, state)) stage = AT_THRESHOLD;
  if (stage == AT_THRESHOLD && fromEnd > 2 * arrivalDistance) stage = GOING_ROUND;
  // At the path's end, the nearest piece may well be one of the entry: so the distance to the end counts,
  // too.
  return stage == GOING_ROUND && (fromEnd < arrivalDistance || IApproach::isFinished(state, closest));
}
