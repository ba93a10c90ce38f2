#pragma once

#include "procedures/CourseElement.h"

// A traffic pattern round a runway, flown with standard turns.
struct Circuit {
  struct Shape {
    CourseElement liftOff;       // above the runway's far end, in its direction
    double elevationMetres = 0;  // of the threshold
    double patternAltitudeMetres = 0;
    bool isLeft = true;
    double knots = 0;
  };

  CourseList arrival;    // the turn to downwind, downwind, base and final
  CourseList departure;  // upwind and crosswind, highlighted
};

// `final` leads from the fix to the threshold. Upwind is as long as the final. Base and crosswind are as long
// as the final's slope needs between the altitude at the fix and that of the pattern.
Circuit calcCircuit(const CourseList& final, const Circuit::Shape& shape);
