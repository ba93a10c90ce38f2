#pragma once

#include "terrain/meshes/TerrainMesh.h"

class TerrainHeights;

// Rings from 5 km to 223 km, each clockwise from north. The innermost is pulled down, so that no sky shows
// under the edge of the hole. A mesh that was built before keeps its memory.
void buildWideMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain);
