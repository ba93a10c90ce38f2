// Functions on whole paths.
#pragma once

#include <span>

#include "procedures/CourseElement.h"

// The length over the ground, in metres.
double calcLength(std::span<const CourseElement> path);
void append(CourseList& path, std::span<const CourseElement> more);
// Each pass puts a point into the middle of every piece, on the great circle. There is at least one pass.
CourseList subdivideCourseList(CourseList path, int passes);
// The same way, flown backwards.
CourseList reverseCourseList(CourseList path);
// Removes two neighbours at a time whose directions differ by more than the angle, from each other or from
// the way between them.
void removeKinks(CourseList& path, double maximumAngle);
// Spreads a climb or descent of `change` metres evenly over the way. Changes up to the threshold are left
// out.
void applyAltitudeChange(CourseList& path, double change, double threshold = 5);
