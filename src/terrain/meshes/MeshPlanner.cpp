#include "terrain/meshes/MeshPlanner.h"

#include <cmath>

#include "core/math/Geodesy.h"

static ChartPosition lookAhead(const std::optional<ChartPosition>& from, const ChartPosition& aircraft,
                               double metres) {
  if (!from) return aircraft;
  irr::core::vector3d<double> back = toLocalFrame(aircraft, *from, 0);
  return fromLocalFrame(aircraft, back.normalize() * -metres);
}

static bool hasMoved(const std::optional<ChartPosition>& from, const ChartPosition& aircraft, double metres) {
  return !from || calcDistance(*from, aircraft) > metres;
}

void MeshPlanner::setStyle(const MeshStyle& wanted) {
  if (wanted != style) forgetMeshes();
  style = wanted;
}

void MeshPlanner::forgetMeshes() {
  lastNearPosition.reset();
  lastWidePosition.reset();
}

std::optional<MeshPlan> MeshPlanner::planNearMesh(const ChartPosition& aircraft, double altitudeMetres) {
  constexpr double travel = 300, climb = 100;
  if (!hasMoved(lastNearPosition, aircraft, travel) && std::abs(altitudeMetres - lastAltitudeMetres) <= climb)
    return std::nullopt;
  lastAltitudeMetres = altitudeMetres;
  return planAround(lookAhead(std::exchange(lastNearPosition, aircraft), aircraft, travel / 2));
}

std::optional<MeshPlan> MeshPlanner::planWideMesh(const ChartPosition& aircraft) {
  constexpr double travel = 5000;
  // After a turn the mesh's centre lies behind the aircraft. At a greater distance from it, the hole in the
  // middle of the wide mesh would come out from under the near mesh.
  constexpr double farthestFromCentre = 4000;
  if (!hasMoved(lastWidePosition, aircraft, travel) && !hasMoved(wideCentre, aircraft, farthestFromCentre))
    return std::nullopt;
  wideCentre = lookAhead(std::exchange(lastWidePosition, aircraft), aircraft, travel / 2);
  return planAround(wideCentre);
}

MeshPlan MeshPlanner::planAround(const ChartPosition& centre) {
  relocateGridOriginIfRequired(centre);
  return {centre, gridOrigin, style};
}

// The frame round the grid's origin is exact only near it. So the origin follows the centre, by whole cells,
// which leaves the grid's lines where they are.
void MeshPlanner::relocateGridOriginIfRequired(const ChartPosition& centre) {
  const double cell = style.gridSizeMetres;
  if (calcDistance(centre, gridOrigin) <= 2 * cell) return;
  const irr::core::vector3d<double> offset = toLocalFrame(gridOrigin, centre, 0);
  gridOrigin =
      fromLocalFrame(gridOrigin, {std::round(offset.X / cell) * cell, 0, std::round(offset.Z / cell) * cell});
}
