/*
 * Keeps one finished mesh and at most one in the making. In each update a finished build is taken
 * over first, and a new one is ordered if the mesh no longer fits the leg or the aircraft has left
 * its range. The listener is told on both sides of the exchange.
 */
#include "procedures/corridor/CourseCorridor.h"

#include <algorithm>

#include "core/math/Geodesy.h"
#include "procedures/IProcedure.h"
#include "procedures/IProcedureListener.h"
#include "procedures/corridor/Gates.h"

// `a` is from the mesh and `b` from the leg. A path that was raised as a whole still fits: 1000
// and 1200 metres match 1050 and 1250 with a rise of 50, but not 1050 and 1200.
static bool isSame(const CourseElement& a, const CourseElement& b, double rise) {
  return a.position.longitude == b.position.longitude && a.position.latitude == b.position.latitude &&
         b.altitudeMetres - a.altitudeMetres == rise && a.direction == b.direction &&
         a.highlight == b.highlight;
}

void CourseCorridor::update(const IProcedure& leg, const FlightState& aircraft) {
  // While a build is running nothing more is ordered, and the mesh there is stays in use.
  if (gate.vertices.empty() || leg.getCourseList().size() < 2 || !building.isFinished()) return;
  takeOverMesh();
  const CorridorMesh* shown = getActiveMesh(leg);
  if (shown && calcDistance(shown->order.position, aircraft.position) <= shown->rangeMetres) return;
  const CorridorMesh::Order order{leg.getCourseList(), getGateSize(leg.settings), aircraft.position,
                                  aircraft.altitudeMetres};
  // Course and model are captured as copies, so the thread doesn't read what the main thread may
  // change.
  building.execute([order, model = gate] { return buildCorridorMesh(order, model); });
}

void CourseCorridor::takeOverMesh() {
  const CorridorMesh* built = building.waitForFinish(0);
  if (!built) return;
  // Views may still point into the old mesh, so they must hear of this before it is overwritten.
  listener.OnProcedureMeshDelete();
  active = *built;
  // Comes after the copy, because `built` belongs to the old build. Without the reset the same
  // mesh would be taken over again in the next frame.
  building = {};
  listener.OnProcedureMeshExchanged();
}

double CourseCorridor::getRise(const CorridorMesh& mesh, const IProcedure& leg) {
  return leg.getCourseList().front().altitudeMetres - mesh.order.course.front().altitudeMetres;
}

const CorridorMesh* CourseCorridor::getActiveMesh(const IProcedure& leg) const {
  // getRise reads the first point, so an empty course has to be turned away before it.
  if (!active || leg.getCourseList().empty() || active->order.gateSize != getGateSize(leg.settings))
    return nullptr;
  const auto fits = [rise = getRise(*active, leg)](const CourseElement& a, const CourseElement& b) {
    return isSame(a, b, rise);
  };
  return std::ranges::equal(active->order.course, leg.getCourseList(), fits) ? &*active : nullptr;
}
