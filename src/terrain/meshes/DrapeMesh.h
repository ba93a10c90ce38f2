// What the near and the wide mesh have in common: vertices in rows of equal length, laid on the ground.
#pragma once

#include <functional>

#include "terrain/meshes/TerrainMesh.h"

class TerrainHeights;

// Gives the vertices, which have their x and z, height and texture coordinates, and the mesh its centre and
// its range of heights. `densityAt` tells the samples per square kilometre that the vertex of an index needs.
// Takes away the triangles on unknown ground; a mesh with gaps is laid out anew before the next time.
void drapeMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain,
               const std::function<double(irr::u32)>& densityAt);

// From each vertex's four neighbours. With `areRowsClosed` a row's last vertex lies beside its first.
void calculateNormals(irr::scene::SMeshBuffer& buffer, int rowLength, bool areRowsClosed);

// A vertex that waits for `drapeMesh`.
irr::video::S3DVertex createGroundVertex(float east, float north);
