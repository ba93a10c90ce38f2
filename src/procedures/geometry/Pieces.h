// The lines and turns that all paths are made of. Altitudes are in metres, directions in degrees true. Each
// piece begins with the position and altitude of its start, and has the start's highlight throughout.
#pragma once

#include <optional>

#include "procedures/CourseElement.h"
#include "procedures/geometry/Turning.h"

constexpr double standardTurnRate = 3;
// Degrees from one point of a turn to the next.
constexpr double turnStep = 15;

// The place that lies so many metres from `from` on that course, in the flat frame round `from`.
ChartPosition moveAlong(ChartPosition from, double course, double metres);

// A line along the great circle, cut into 2^(level + 1) pieces. Without a level no piece is longer than some
// 20 km.
CourseList calcLine(const CourseElement& start, ChartPosition to, double endAltitude,
                    std::optional<int> level = std::nullopt);
// A line straight on in the start's direction.
CourseList calcLine(const CourseElement& start, double metres, double endAltitude,
                    std::optional<int> level = std::nullopt);

// Where a turn of so many degrees ends. Positive degrees turn right.
CourseElement calcPointOfTurn(const CourseElement& start, double degrees, double radius);
// A level turn of so many degrees: its start, a point after each `step` degrees, and its end.
CourseList calcArc(const CourseElement& start, double degrees, double radius, double step);
// A turn from the start's direction to `endCourse`, the shorter way round, at no less than a degree per
// second.
CourseList calcTurn(const CourseElement& start, double endCourse, double endAltitude, const Turning& turning,
                    bool leftOnReversal = true);

// The straight distance in metres, plus `factor` times the length of a standard turn from the heading to the
// bearing.
double calcDistanceMetric(ChartPosition from, ChartPosition to, double heading, double knots, double factor);
