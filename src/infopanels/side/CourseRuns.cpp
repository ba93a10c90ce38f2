/*
 * Splits the planned course into runs to be drawn as lines, each wholly inside or wholly outside
 * the highlighted samples, and reduces each run to the samples where its slope changes.
 */
#include "infopanels/side/CourseRuns.h"

#include <cmath>

#include "procedures/profile/SideProfile.h"

// The samples at which the altitude bends, with the first and the last one.
static std::vector<int> findBends(const std::vector<float>& altitudes, int first, int last) {
  constexpr double toleranceMetres = 0.5;
  std::vector<int> bends{first};
  for (int sample = first + 2; sample <= last; ++sample) {
    const int from = bends.back();
    // The first two samples after the last bend set the slope. For 100, 110, 120, 120, 120 the
    // fourth sample should be 130, so the bend is at index 2 and the result is 0, 2, 4.
    const double straightOn =
        altitudes[from] + double(altitudes[from + 1] - altitudes[from]) * (sample - from);
    if (std::abs(altitudes[sample] - straightOn) > toleranceMetres) bends.push_back(sample - 1);
  }
  bends.push_back(last);
  return bends;
}

std::vector<CourseRun> findCourseRuns(const SideProfile& profile) {
  const int count = int(profile.getCount());
  // An altitude of practically zero stands for none and breaks the course.
  const auto hasAltitude = [&](int sample) { return std::abs(profile.plannedAltitudes[sample]) >= 0.0001f; };
  const auto isEntry = [&](int sample) { return profile.highlights[sample] != 0; };
  std::vector<CourseRun> runs;
  // `end` is one past the run, and the next search starts there, so no sample belongs to two runs.
  for (int first = 0, end = 1; first < count; first = end++) {
    if (!hasAltitude(first)) continue;
    while (end < count && hasAltitude(end) && isEntry(end) == isEntry(first)) ++end;
    // A single sample makes no line, and findBends needs two different ends.
    if (end - first > 1)
      runs.push_back({isEntry(first), findBends(profile.plannedAltitudes, first, end - 1)});
  }
  return runs;
}
