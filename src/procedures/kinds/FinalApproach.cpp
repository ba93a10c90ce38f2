#include "procedures/kinds/FinalApproach.h"

#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Entries.h"

CourseList FinalApproach::layOutTo(const LandingRunway&, const CourseList& final,
                                   const CourseElement& start) const {
  CourseList path = calcShortestEntry(start, final.front(), getTurning());
  append(path, final);
  return path;
}
