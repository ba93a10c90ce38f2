// What is done to whole paths.
#pragma once

#include <span>

#include "procedures/CourseElement.h"

// Metres over the ground.
double calcLength(std::span<const CourseElement> path);
void append(CourseList& path, std::span<const CourseElement> more);
// Each pass puts a point into the middle of every piece, on the great circle. There is at least one pass.
CourseList subdivideCourseList(CourseList path, int passes);
// The same way, flown backwards.
CourseList reverseCourseList(CourseList path);
// Takes out each two neighbours whose directions differ by more than the angle, from each other or from the
// way between them.
void courseListCleansing(CourseList& path, double maximumAngle);
// Spreads a climb of so many metres evenly over the way, unless it is no more than the threshold.
void applyAltitudeChange(CourseList& path, double change, double threshold = 5);
