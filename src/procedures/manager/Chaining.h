// Legs laid end to end: each starts at the place, the height and in the direction in which the one before
// ends.
#pragma once

#include <memory>
#include <span>

#include "procedures/IProcedure.h"

// The aircraft's state as the start of a path. Without a heading the nose is taken to point north.
CourseElement getStart(const FlightState& state);
// Lays out the legs one after the other. The first leg is being flown, and may keep its path. A leg without a
// path hands its start on to the next one.
void layOutLegs(std::span<const std::unique_ptr<IProcedure>> legs, CourseElement start);
// Passes the first leg's new altitude on to the legs behind it, up to the first one that ends at an altitude
// of its own. No track changes.
void passOnAltitude(std::span<const std::unique_ptr<IProcedure>> legs);
// The index of the leg before which the new one makes the whole way shortest, or the number of legs for the
// end. Of equally good places the first.
std::size_t findShortestPlace(const IProcedure& newLeg, std::span<const std::unique_ptr<IProcedure>> legs,
                              const CourseElement& start);
