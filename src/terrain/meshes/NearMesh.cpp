/*
 * Lays out a square grid of vertices, crowds them towards the centre, has them draped over the
 * terrain, and later reads heights back from the finished triangles. Building and reading rely on
 * the same three things, which must change together: the crowding and its reverse, the row-by-row
 * order of the vertices, and the edge that splits a cell. The layout depends on nothing but the
 * number of vertices per side, so a rebuild can keep it and just drape it anew.
 */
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
  // The centre would divide by 0. At the square's corners the radius is 1.41, and the logarithm of
  // 1 - 0.7135 * 1.41 doesn't exist, as that is below 0. Inside the circle a radius of 0.5 becomes
  // 0.35, which is 3.5 km on the ground.
  if (radius == 0 || radius >= 1) return place;
  return place * float(-spread * std::log(1 + (thinningAtRadius - 1) * radius) / radius);
}

// The reverse of `crowdTowardsCentre`.
static irr::core::vector2df spreadOut(const irr::core::vector2df& place) {
  const double radius = place.getLength();
  if (radius == 0 || radius >= 1) return place;
  return place * float((std::exp(-radius / spread) - 1) / (thinningAtRadius - 1) / radius);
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
  // The distances belong to the sums of three corners instead of their averages, which gives the
  // same order without a division.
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
  // A mesh with gaps has lost the triangles on unknown ground, so it needs the full list again.
  // Even 181 * 181 = 32761 vertices fit into 16-bit indices.
  if (buffer.Vertices.size() != irr::u32(side * side) || mesh.hasGaps) layOut(buffer, side);

  const double verticesPerKilometre = side / 2.0 / (radiusMetres / 1000);
  // In samples per square kilometre: with 128 vertices per side it is 6.4 * 6.4 / (0.8 * 0.7135),
  // about 72, which falls to about 21 at the radius.
  const double densityAtCentre =
      verticesPerKilometre * verticesPerKilometre / (spread * (1 - thinningAtRadius));
  drapeMesh(mesh, plan, terrain, [&](irr::u32 i) {
    const irr::core::vector3df& place = buffer.Vertices[i].Pos;
    return densityAtCentre * std::exp(-std::hypot(place.X, place.Z) / radiusMetres / spread);
  });
  calculateNormals(buffer, side, false);
  mesh.radiusMetres = radiusMetres;
}

std::optional<float> getDrawnHeight(const TerrainMesh& mesh, const irr::core::vector3df& place) {
  const irr::core::vector2df inSquare = spreadOut(irr::core::vector2df(place.X, place.Z) / radiusMetres);
  // The edge itself is excluded too, so that the cell found below has a next row and a next
  // column.
  if (mesh.isUndefined || std::max(std::abs(inSquare.X), std::abs(inSquare.Y)) >= 1) return std::nullopt;
  const auto& vertices = mesh.buffer->Vertices;
  const int side = int(std::lround(std::sqrt(vertices.size())));
  const float row = (1 - inSquare.Y) / 2 * (side - 1), column = (1 + inSquare.X) / 2 * (side - 1);
  // Each cell has two triangles, which share the edge from north-east to south-west.
  const int northWest = int(row) * side + int(column);
  // The shares of the way south and east add up to less than 1 north-west of the shared edge: 0.3
  // and 0.4 lie in the first triangle, 0.8 and 0.4 in the second, whose own corner is the
  // south-eastern one.
  const bool isInFirst = row - int(row) + column - int(column) < 1;
  const irr::core::vector3df &corner = vertices[isInFirst ? northWest : northWest + side + 1].Pos,
                             &northEast = vertices[northWest + 1].Pos,
                             &southWest = vertices[northWest + side].Pos;
  const bool isAtSeaLevel = corner.Y == 0 || northEast.Y == 0 || southWest.Y == 0;
  if (mesh.hasGaps && isAtSeaLevel) return std::nullopt;  // unknown ground lies there too
  const irr::core::vector3df normal = (northEast - corner).crossProduct(southWest - corner);
  // Solves the equation of the triangle's plane for the height at the place.
  return corner.Y - (normal.X * (place.X - corner.X) + normal.Z * (place.Z - corner.Z)) / normal.Y;
}
