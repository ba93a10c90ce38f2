// Legs laid end to end: each starts at the place, the height and in the direction in which the one before
// ends.
#pragma once

#include <memory>
#include <span>

#include "procedures/IProcedure.h"

// Without a heading the nose is taken to point north.
CourseElement getStart(const FlightState& state);
// The first one is being flown, and may keep its path. A leg without a path hands its start on.
void layOutLegs(std::span<const std::unique_ptr<IProcedure>> legs, CourseElement start);
// The index of the leg before which the new one makes the whole way shortest, or their number for the end. Of
// equal places the first.
std::size_t findShortestPlace(const IProcedure& newLeg, std::span<const std::unique_ptr<IProcedure>> legs,
                              const CourseElement& start);
