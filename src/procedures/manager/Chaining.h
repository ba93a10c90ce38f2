// Legs laid end to end: each starts at the place, the height and in the direction in which the one before
// ends.
#pragma once

#include <memory>
#include <span>

#include "procedures/IProcedure.h"

// Without a heading the nose is taken to point north.
CourseElement getStart(const FlightState& state);
// Gives where the last leg ends. A leg without a path hands its start on.
CourseElement layOutLegs(std::span<const std::unique_ptr<IProcedure>> legs, CourseElement start);
// The index of the leg before which the new one makes the whole way shortest, or their number for the end. Of
// equal places the first. Leaves all of them laid out for a trial.
std::size_t findShortestPlace(IProcedure& newLeg, std::span<const std::unique_ptr<IProcedure>> legs,
                              CourseElement start);
