#pragma once

#include <optional>

#include "terrain/meshes/TerrainMesh.h"

class TerrainHeights;

// A square of 20 km, row by row from the north-west, whose vertices crowd towards the centre. A mesh that was
// built before keeps its memory.
void buildNearMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain);

// The height at a place in the frame of a finished near mesh, as its triangles show it. Nothing beside the
// mesh, nor where its ground may be unknown.
std::optional<float> getDrawnHeight(const TerrainMesh& mesh, const irr::core::vector3df& place);
