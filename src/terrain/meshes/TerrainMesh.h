#pragma once

#include "core/math/ChartPosition.h"
#include "engine/Engine.h"
#include "engine/Ref.h"

// The ground round a centre, in that centre's local frame. One unit of its texture coordinates is a hundred
// cells of a grid that lies still on the ground. It is moved, never copied: one thread has it at a time.
struct TerrainMesh {
  TerrainMesh() = default;
  TerrainMesh(TerrainMesh&&) = default;
  TerrainMesh& operator=(TerrainMesh&&) = default;

  // Frees the copy that the driver has made to draw it.
  void removeHardwareBuffer(irr::video::IVideoDriver* driver) const {
    if (driver) driver->removeHardwareBuffer(buffer.get());
  }

  // Its triangles go from the farthest to the nearest, without those on unknown ground. Empty before the
  // first build.
  engine::Ref<irr::scene::SMeshBuffer> buffer = engine::adopt(new irr::scene::SMeshBuffer);
  ChartPosition centre;
  double radiusMetres = 0;
  // Metres. The highest is at least 1, and at least 1 above the lowest.
  float lowest = 0, average = 0, highest = 0;
  // The highest ground as it was measured, over the near mesh and a little beyond: the mesh cuts off summits.
  float highestMeasured = 0;
  // None of it comes from terrain data, or it isn't known to lie round the aircraft.
  bool isUndefined = true;
  bool hasGaps = false;  // terrain data were missing for some of it when it was built
};

// What the pilot's settings say about the meshes.
struct MeshStyle {
  double gridSizeMetres = 1000;
  bool isDetailed = false;

  bool operator==(const MeshStyle&) const = default;
};

// Where and how a mesh is to be built.
struct MeshPlan {
  ChartPosition centre;
  ChartPosition gridOrigin;  // a crossing of the grid's lines
  MeshStyle style;
};
