// Ways from where an aircraft is, and in the direction in which it flies, to where it shall be. They climb or
// descend evenly. An aircraft that can't turn gets a straight line.
#pragma once

#include "procedures/geometry/Pieces.h"

// A few seconds straight on, a turn towards the target, and a line to it. To a target so close that no turn
// would bring the nose round to it, only the line.
CourseList calcDirectWithStartingTurn(const CourseElement& start, ChartPosition target, double targetAltitude,
                                      const Turning& turning);

// The shortest turn, line and turn that arrive at the target in its direction. All of it is highlighted.
CourseList calcPerfectEntry(const CourseElement& start, const CourseElement& target, const Turning& turning);
