// What the near and the wide mesh have in common: vertices in rows of equal length, laid on the ground.
#pragma once

#include <functional>

#include "terrain/meshes/TerrainMesh.h"

class TerrainHeights;

// Lays a mesh on the ground whose vertices have only their x and z. Sets the vertices' heights and texture
// coordinates, and the mesh's centre and range of heights. `densityAt` tells how many samples per square
// kilometre the vertex with that index needs. Triangles on unknown ground are removed, so a mesh with gaps
// must be laid out anew before it is built again.
void drapeMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain,
               const std::function<double(irr::u32)>& densityAt);

// Computes each vertex's normal from its four neighbours. With `areRowsClosed` a row's last vertex lies
// beside its first.
void calculateNormals(irr::scene::SMeshBuffer& buffer, int rowLength, bool areRowsClosed);

// A vertex at height 0, for `drapeMesh` to lay on the ground.
irr::video::S3DVertex createGroundVertex(float east, float north);
