/*
 * Leads from the start to the location, staying at the start's altitude if the location has none.
 */
#include "procedures/kinds/DirectProcedure.h"

#include "procedures/geometry/Entries.h"

CourseList DirectProcedure::layOut(const CourseElement& start) const {
  return calcDirectWithStartingTurn(start, getLocationPosition(),
                                    getLocationAltitude().value_or(start.altitudeMetres), getTurning());
}
