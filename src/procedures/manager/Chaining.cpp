/*
 * Chains legs so that each starts where the one before it ends, in position, altitude and
 * direction. It lays out a whole plan, hands a changed altitude on to later legs, and tries out
 * where a new leg makes the plan shortest. Legs without a path are passed over, and the next one
 * starts from the last end reached.
 */
#include "procedures/manager/Chaining.h"

#include <limits>

#include "procedures/geometry/CourseLists.h"

CourseElement getStart(const FlightState& state) {
  // Without a heading, north is assumed.
  return {state.position, state.altitudeMetres, state.headingDegrees.value_or(0)};
}

void layOutLegs(std::span<const std::unique_ptr<IProcedure>> legs, CourseElement start) {
  for (const auto& leg : legs) {
    const bool isFlown = leg == legs.front();
    if (isFlown) start.altitudeMetres = leg->getKeptLevel().value_or(start.altitudeMetres);
    // The first leg may keep its path while it is flown; its old end then still serves as the
    // start of the next.
    if (!isFlown || !leg->keepsPath())
      leg->calculateCourseList(start.position, start.altitudeMetres, start.direction);
    if (!leg->getCourseList().empty()) start = leg->getCourseList().back();
  }
}

// Needs at least one leg, and a path on the first. Level legs just take the new altitude; the
// first other leg is laid out anew from it and ends the pass, so the legs after that stay
// untouched.
void passOnAltitude(std::span<const std::unique_ptr<IProcedure>> legs) {
  const IProcedure* before = legs.front().get();
  for (const auto& leg : legs.subspan(1)) {
    if (leg->getCourseList().empty()) continue;
    const CourseElement start = before->getCourseList().back();
    if (!leg->isLevel())
      return leg->calculateCourseList(start.position, start.altitudeMetres, start.direction);
    leg->setLevel(start.altitudeMetres);
    before = leg.get();
  }
}

namespace {

struct Way {
  CourseElement end;
  double metres = 0;

  // False where the leg can't be flown from there.
  bool goOn(const IProcedure& leg) {
    const CourseList path = leg.tryCourseList(end);
    // Leaves end and length as they were, so the caller can go on with the next leg.
    if (path.empty()) return false;
    metres += calcLength(path);
    end = path.back();
    return true;
  }
};

}  // namespace

std::size_t findShortestPlace(const IProcedure& newLeg, std::span<const std::unique_ptr<IProcedure>> legs,
                              const CourseElement& start) {
  // If the new leg has no path from any place, it goes to the end of the plan.
  std::size_t best = legs.size();
  double least = std::numeric_limits<double>::infinity();
  Way before{start};
  for (std::size_t place = 0; place <= legs.size(); ++place) {
    // `before` grows by one leg per round and is copied for each trial, so only the legs after the
    // place are tried again. Two legs give three places: 0, 1 and 2.
    if (place > 0) before.goOn(*legs[place - 1]);
    Way way = before;
    if (!way.goOn(newLeg)) continue;  // a leg without a path would seem to cost nothing
    for (const auto& leg : legs.subspan(place)) way.goOn(*leg);
    // Strictly less, so the earliest of equally short places wins.
    if (way.metres < least) least = way.metres, best = place;
  }
  return best;
}
