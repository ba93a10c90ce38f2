#pragma once

#include <vector>

class SideProfile;

// A stretch of the planned altitude that is drawn in one style.
struct CourseRun {
  bool isEntry;
  std::vector<int> samples;  // at its ends, and where it bends

  bool operator==(const CourseRun&) const = default;
};

// There is no run where the course has no altitude.
std::vector<CourseRun> findCourseRuns(const SideProfile& profile);
