/*
 * Builds a holding as an entry to the fix followed by one racetrack round, which starts and ends
 * at the fix. The round is put together from two half turns and two straight legs, each computed
 * from the last point of the track so far. The pattern is kept in the plan's record under the same
 * keys for reading and writing.
 */
#include "procedures/kinds/HoldingProcedure.h"

#include "core/math/Angles.h"
#include "procedures/ProcedureRecord.h"
#include "procedures/geometry/CourseLists.h"
#include "procedures/geometry/Entries.h"
#include "procedures/geometry/Measures.h"

HoldingProcedure::HoldingProcedure(IChart* chart, const ProcedureRecord& record)
    : IProcedure(chart, record),
      pattern{record.getNumber("course"), record.getNumber("dmedistance"), record.getFlag("rightturns")} {}

void HoldingProcedure::writeToRecord(ProcedureRecord& record) const {
  IProcedure::writeToRecord(record);
  record.setNumber("course", pattern.course);
  record.setNumber("dmedistance", pattern.legLengthNM);
  record.setFlag("rightturns", pattern.rightTurns);
}

std::string HoldingProcedure::getName() const {
  return (getLocationType() == CHART_ELEMENT ? "Holding: " : "Holding at: ") + getLocation().label;
}

// One round from the fix back to the fix, at one altitude.
static CourseList calcRacetrack(const CourseElement& fix, const HoldingProcedure::Pattern& pattern,
                                const Turning& turning) {
  constexpr int level = 1;
  CourseList track{fix};
  // A piece takes the place of the point from which it was computed, so that this point isn't in
  // the track twice.
  const auto goOn = [&](const CourseList& piece) {
    track.pop_back();
    append(track, piece);
  };
  const auto reverse = [&](double from) {
    // The direction is set afresh, so each half turn begins on the exact course whatever the piece
    // before left there.
    track.back().direction = from;
    goOn(calcTurn(track.back(), from + 180, fix.altitudeMetres, turning, !pattern.rightTurns));
  };
  // With a course of 90 the round turns from 90 to 270, flies out, turns from 270 to 450, which is
  // 90 again, and flies in.
  reverse(fix.direction);
  goOn(calcLine(track.back(), pattern.legLengthNM * metresPerNauticalMile, fix.altitudeMetres, level));
  reverse(fix.direction + 180);
  // Aimed at the fix itself instead of flying the leg length again, so that the round closes
  // there.
  goOn(calcLine(track.back(), fix.position, fix.altitudeMetres, level));
  return track;
}

CourseList HoldingProcedure::layOut(const CourseElement& start) const {
  const CourseElement fix{getLocationPosition(), getLocationAltitude().value_or(start.altitudeMetres),
                          Angle0to360(pattern.course)};
  CourseList path;
  if (getLocationType() != NO_LOCATION) path = calcShortestEntry(start, fix, getTurning());
  append(path, calcRacetrack(fix, pattern, getTurning()));
  return path;
}
