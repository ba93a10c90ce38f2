// Ways from where an aircraft is, and in which direction it flies, to where it shall be. Each climbs or
// descends evenly. For an aircraft that can't turn it is a straight line.
#pragma once

#include "procedures/geometry/Pieces.h"

// A few seconds straight on, a turn towards the target, and a line to it. Only the line when the target is so
// close that no turn would bring the nose round to it.
CourseList calcDirectWithStartingTurn(const CourseElement& start, ChartPosition target, double targetAltitude,
                                      const Turning& turning);

// The shortest way of a turn, a line and a turn that arrives at the target in the target's direction. All of
// it is highlighted.
CourseList calcShortestEntry(const CourseElement& start, const CourseElement& target, const Turning& turning);
