#pragma once

#include <optional>

#include "terrain/meshes/TerrainMesh.h"

// Says when the meshes must follow the aircraft, and where to: a little ahead of it, so that they last.
class MeshPlanner {
 public:
  void setStyle(const MeshStyle& wanted);
  // The next ones are due at once, and lie right round the aircraft.
  void forgetMeshes();

  // Nothing while the last one will do. Whoever gets a plan builds it.
  std::optional<MeshPlan> planNearMesh(const ChartPosition& aircraft, double altitudeMetres);
  std::optional<MeshPlan> planWideMesh(const ChartPosition& aircraft);

 private:
  MeshPlan planAround(const ChartPosition& centre);
  void relocateGridOriginIfRequired(const ChartPosition& centre);

  MeshStyle style;
  ChartPosition gridOrigin;
  std::optional<ChartPosition> lastNearPosition, lastWidePosition;  // the aircraft's
  double lastAltitudeMetres = 0;
  ChartPosition wideCentre;
};
