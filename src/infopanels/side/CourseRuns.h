#pragma once

#include <vector>

class PointCall;

// A stretch of the planned altitude that is drawn in one manner.
struct CourseRun {
  bool isEntry;
  std::vector<int> samples;  // its ends, and those between at which it bends

  bool operator==(const CourseRun&) const = default;
};

// Where the course has no altitude, there is none.
std::vector<CourseRun> findCourseRuns(const PointCall& profile);
