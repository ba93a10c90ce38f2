#pragma once

#include "terrain/meshes/TerrainMesh.h"

class TerrainHeights;

// A square of 20 km, row by row from the north-west, whose vertices crowd towards the centre. A mesh that was
// built before keeps its memory.
void buildNearMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain);
