#include "procedures/manager/Chaining.h"

#include <limits>

CourseElement getStart(const FlightState& state) {
  return {state.position, state.altitude, state.heading.value_or(0)};
}

static CourseElement layOutLeg(IProcedure& leg, const CourseElement& start) {
  leg.calculateCourseList(start.position, start.altitude, start.direction);
  return leg.getCourseList().empty() ? start : leg.getCourseList().back();
}

CourseElement layOutLegs(std::span<const std::unique_ptr<IProcedure>> legs, CourseElement start) {
  for (const auto& leg : legs) start = layOutLeg(*leg, start);
  return start;
}

std::size_t findShortestPlace(IProcedure& newLeg, std::span<const std::unique_ptr<IProcedure>> legs,
                              CourseElement start) {
  std::size_t best = legs.size();
  double least = std::numeric_limits<double>::infinity(), before = 0;
  for (std::size_t place = 0; place <= legs.size(); ++place) {
    layOutLegs(legs.subspan(place), layOutLeg(newLeg, start));
    double length = before + newLeg.calcTotalLength();
    for (const auto& leg : legs.subspan(place)) length += leg->calcTotalLength();
    // Where the new leg can't be flown it would seem to cost nothing.
    if (length < least && !newLeg.getCourseList().empty()) least = length, best = place;
    if (place == legs.size()) break;
    start = layOutLeg(*legs[place], start);
    before += legs[place]->calcTotalLength();
  }
  return best;
}
