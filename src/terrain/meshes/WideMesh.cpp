/*
 * Builds a disc of rings with a hole in the middle: the flat layout is made once, then each build
 * drapes it over the terrain, takes the normals and lowers the innermost ring. Vertices are
 * numbered ring by ring from the inside, and the triangles, the densities and the lowering all
 * count on that order.
 */
#include "terrain/meshes/WideMesh.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "terrain/meshes/DrapeMesh.h"

static constexpr int ringCount = 142, ringLength = 230;
static constexpr double innermostRadiusMetres = 5000;
// Rings lie as far apart as the vertices in them, so that the cells are square.
static constexpr double growth = 1.0273147992630516;

static double getRingRadius(int ring) { return innermostRadiusMetres * std::pow(growth, ring); }

static void createWideTerrainMesh(irr::scene::SMeshBuffer& buffer) {
  buffer.Vertices.clear();
  buffer.Indices.clear();
  buffer.Vertices.reallocate(ringCount * ringLength);
  buffer.Indices.reallocate(6 * (ringCount - 1) * ringLength);
  for (int i = 0; i < ringCount * ringLength; ++i) {
    // The angle runs on past a full turn from ring to ring, which sine and cosine don't mind.
    const double radius = getRingRadius(i / ringLength), angle = 2 * std::numbers::pi * i / ringLength;
    buffer.Vertices.push_back(
        createGroundVertex(float(radius * std::sin(angle)), float(radius * std::cos(angle))));
  }
  // Counting down from the last ring but one puts the outermost triangles first.
  for (int inner = (ringCount - 1) * ringLength - 1; inner >= 0; --inner) {
    // The last vertex of a ring is followed by its first, which closes the circle: after 229 comes
    // 0, not 230.
    const int next = inner - inner % ringLength + (inner + 1) % ringLength;
    for (int corner : {inner + ringLength, next + ringLength, next, inner + ringLength, next, inner})
      buffer.Indices.push_back(irr::u16(corner));
  }
}

static double getDensity(int ring) {
  constexpr double least = 2;  // samples per square kilometre
  // At 5 km the rings lie 137 m apart, which gives about 54 samples. Beyond about 26 km the least
  // density takes over.
  const double spacingKilometres = getRingRadius(ring) * (growth - 1) / 1000;
  return std::max(least, 1 / (spacingKilometres * spacingKilometres));
}

void buildWideMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain) {
  irr::scene::SMeshBuffer& buffer = *mesh.buffer;
  if (buffer.Vertices.empty() || mesh.hasGaps) createWideTerrainMesh(buffer);
  drapeMesh(mesh, plan, terrain, [](irr::u32 i) { return getDensity(int(i) / ringLength); });
  calculateNormals(buffer, ringLength, true);
  // This comes after the normals, so that they follow the ground and not the steep drop.
  const float belowAll = mesh.lowest - buffer.BoundingBox.getExtent().Y;
  for (int i = 0; i < ringLength; ++i) buffer.Vertices[i].Pos.Y = belowAll;
  mesh.radiusMetres = getRingRadius(ringCount - 1);
}
