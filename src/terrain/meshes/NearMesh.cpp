#include "terrain/meshes/NearMesh.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "terrain/meshes/DrapeMesh.h"

static constexpr float radiusMetres = 10000;
// The vertices thin out like exp(-r / spread), where r is 1 at the radius.
static constexpr double spread = 0.8;
static const double thinningAtRadius = std::exp(-1 / spread);

// Where a vertex lies in a square from -1 to 1, before the vertices are crowded.
static irr::core::vector2df getPlaceInSquare(int index, int side) {
  return {2.0f * (index % side) / (side - 1) - 1, 1 - 2.0f * (index / side) / (side - 1)};
}

// The centre and the corners beyond the circle stay where they are.
static irr::core::vector2df crowdTowardsCentre(const irr::core::vector2df& place) {
  const double radius = place.getLength();
  if (radius == 0 || radius >= 1) return place;
  return place * float(-spread * std::log(1 + (thinningAtRadius - 1) * radius) / radius);
}

static void addTrianglesFromFarToNear(irr::scene::SMeshBuffer& buffer, int side) {
  struct Triangle {
    std::array<int, 3> corners;
    float distance;
  };
  std::vector<Triangle> triangles;
  const auto add = [&](int a, int b, int c) {
    const auto middle = getPlaceInSquare(a, side) + getPlaceInSquare(b, side) + getPlaceInSquare(c, side);
    triangles.push_back({{a, b, c}, middle.getLengthSQ()});
  };
  for (int corner = 0; corner < side * (side - 1); ++corner) {
    if (corner % side == side - 1) continue;
    add(corner, corner + 1, corner + side);
    add(corner + 1, corner + side + 1, corner + side);
  }
  std::ranges::stable_sort(triangles, std::greater(), &Triangle::distance);
  for (const Triangle& triangle : triangles)
    for (int corner : triangle.corners) buffer.Indices.push_back(irr::u16(corner));
}

static void layOut(irr::scene::SMeshBuffer& buffer, int side) {
  buffer.Vertices.clear();
  buffer.Indices.clear();
  buffer.Vertices.reallocate(side * side);
  buffer.Indices.reallocate(6 * (side - 1) * (side - 1));
  for (int i = 0; i < side * side; ++i) {
    const irr::core::vector2df place = crowdTowardsCentre(getPlaceInSquare(i, side)) * radiusMetres;
    buffer.Vertices.push_back(createGroundVertex(place.X, place.Y));
  }
  addTrianglesFromFarToNear(buffer, side);
}

void buildNearMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain) {
  const int side = plan.style.isDetailed ? 181 : 128;
  irr::scene::SMeshBuffer& buffer = *mesh.buffer;
  if (buffer.Vertices.size() != irr::u32(side * side) || mesh.hasGaps) layOut(buffer, side);

  const double verticesPerKilometre = side / 2.0 / (radiusMetres / 1000);
  const double densityAtCentre =
      verticesPerKilometre * verticesPerKilometre / (spread * (1 - thinningAtRadius));
  drapeMesh(mesh, plan, terrain, [&](irr::u32 i) {
    const irr::core::vector3df& place = buffer.Vertices[i].Pos;
    return densityAtCentre * std::exp(-std::hypot(place.X, place.Z) / radiusMetres / spread);
  });
  calculateNormals(buffer, side, false);
  mesh.radiusMetres = radiusMetres;
}
