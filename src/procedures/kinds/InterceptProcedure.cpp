/*
 * Leads the aircraft onto a line through the fix at the chosen angle, and a little way along it.
 * The line is stored by its course towards the fix, from which both the direction of flight and
 * the radial in the name are derived.
 */
#include "procedures/kinds/InterceptProcedure.h"

#include <cmath>

#include "core/math/Angles.h"
#include "procedures/ProcedureRecord.h"
#include "procedures/geometry/Interception.h"

InterceptProcedure::InterceptProcedure(IChart* chart, const ProcedureRecord& record)
    : IProcedure(chart, record),
      line{record.getNumber("courseToElement"), record.getNumber("interceptOffset"), record.getFlag("to")} {}

void InterceptProcedure::writeToRecord(ProcedureRecord& record) const {
  IProcedure::writeToRecord(record);
  record.setNumber("courseToElement", line.courseToElement);
  record.setNumber("interceptOffset", line.interceptOffset);
  record.setFlag("to", line.endsOutbound);
}

std::string InterceptProcedure::getName() const {
  // The radial is the opposite of the course to the fix: 90 gives 270. Rounding comes after the
  // wrap, so 359.7 shows as 360.
  const long radial = std::lround(Angle0to360(line.courseToElement + 180));
  return "Intercept: " + getLocation().label + ' ' + std::to_string(radial) +
         (line.endsOutbound ? " (to)" : " (from)");
}

CourseList InterceptProcedure::layOut(const CourseElement& start) const {
  constexpr double runOut = 100;  // metres on the line, from which the next leg starts
  // With a `courseToElement` of 90, the line is flown on 270 if the leg ends outbound, else on 90.
  const Interception interception{getLocationPosition(),
                                  Angle0to360(line.courseToElement + (line.endsOutbound ? 180 : 0)),
                                  line.interceptOffset};
  const double altitude = getLocationAltitude().value_or(start.altitudeMetres);
  CourseList path = calculateInterception(start, interception, altitude, getTurning());
  // An empty path means that the line can't be met in the chosen way from this start, so an entry
  // further along it is used.
  if (path.empty()) path = calcEntryFurtherAlong(start, interception, altitude, getTurning());
  CourseElement end = path.back();
  end.position = moveAlong(end.position, end.direction, runOut);
  path.push_back(end);
  return path;
}
