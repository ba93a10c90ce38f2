#pragma once

#include <optional>

#include "terrain/meshes/TerrainMesh.h"

// Decides when the meshes must be built anew, and round which centre: one that lies a little ahead of the
// aircraft, so that they last longer.
class MeshPlanner {
 public:
  void setStyle(const MeshStyle& wanted);
  // Makes the next meshes due at once, with the aircraft at their centre.
  void forgetMeshes();

  // Nothing while the last mesh will do. A returned plan counts as carried out, so the caller must build it.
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
