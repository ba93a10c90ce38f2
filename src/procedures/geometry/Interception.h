#pragma once

#include "procedures/geometry/Pieces.h"

// A straight line through a fix, and how it is to be joined.
struct Interception {
  ChartPosition fix;
  double finalCourse = 0;  // degrees true, in which the line is flown
  double angle = 0;        // degrees between the joining leg and the line
  // The path joins the line no later than at the fix, and flies on to the fix. Otherwise it ends wherever it
  // meets the line.
  bool ensureFix = false;
};

// A turn to the joining leg, that leg, and a turn onto the line, climbing evenly to the altitude in metres.
// Empty where the aircraft is too close to the line for these turns.
CourseList calculateInterception(const CourseElement& start, const Interception& line, double targetAltitude,
                                 const Turning& turning);
// The way from `start` onto the line a little further along, at no chosen angle.
CourseList calcEntryFurtherAlong(const CourseElement& start, const Interception& line, double targetAltitude,
                                 const Turning& turning);
