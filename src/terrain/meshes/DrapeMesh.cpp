/*
 * Turns a flat layout of vertices into terrain, with heights, texture coordinates and the figures
 * that describe the mesh. Normals are a separate step that reads the finished positions, so it
 * must come after the draping.
 */
#include "terrain/meshes/DrapeMesh.h"

#include <algorithm>
#include <vector>

#include "core/math/Geodesy.h"
#include "terrain/tree/TerrainHeights.h"

using irr::core::vector3df;

irr::video::S3DVertex createGroundVertex(float east, float north) {
  return {{east, 0, north}, {0, 1, 0}, irr::video::SColor(0xFFFFFFFF), {0, 0}};
}

// The range of heights is used as a divisor, so it is never 0, not even over the sea.
static void setHeightRange(TerrainMesh& mesh) {
  mesh.buffer->recalculateBoundingBox();
  mesh.lowest = mesh.buffer->BoundingBox.MinEdge.Y;
  // Level ground at 300 m gets the range 300 to 301, and ground between -20 and -5 gets -20 to 1.
  mesh.highest = std::max({mesh.buffer->BoundingBox.MaxEdge.Y, mesh.lowest + 1, 1.0f});
}

// Unknown ground would look like flat sea, which is safe.
static void removeTrianglesAt(const std::vector<bool>& isUnknown, irr::core::array<irr::u16>& indices) {
  // Moves the kept triangles forward in place; `kept` never overtakes `i`, so no index is
  // overwritten before it is read. If the second of three triangles goes, the third moves to
  // places 3 to 5.
  irr::u32 kept = 0;
  for (irr::u32 i = 0; i < indices.size(); i += 3) {
    if (isUnknown[indices[i]] || isUnknown[indices[i + 1]] || isUnknown[indices[i + 2]]) continue;
    for (irr::u32 corner = i; corner < i + 3; ++corner) indices[kept++] = indices[corner];
  }
  indices.set_used(kept);
}

void drapeMesh(TerrainMesh& mesh, const MeshPlan& plan, TerrainHeights& terrain,
               const std::function<double(irr::u32)>& densityAt) {
  constexpr double cellsPerTextureUnit = 100;
  auto& vertices = mesh.buffer->Vertices;
  std::vector<bool> isUnknown(vertices.size());
  // The mesh needs all levels: with the finest alone it would be a patch in the middle of nothing.
  const bool areLevelsFinished = terrain.getCache().getKnownGround().areLevelsFinished();
  double sum = 0;
  mesh.centre = plan.centre;
  mesh.isUndefined = true;
  for (irr::u32 i = 0; i < vertices.size(); ++i) {
    irr::video::S3DVertex& vertex = vertices[i];
    const ChartPosition position = fromLocalFrameFloat(plan.centre, vertex.Pos);
    const std::optional<float> height =
        areLevelsFinished ? terrain.getHeight(position, densityAt(i)) : std::nullopt;
    // Measured from the grid's origin and not from the mesh's centre, so the lines stay on the
    // ground when the mesh moves. With cells of 1000 m, a point 50 km east of the origin gets 0.5.
    const auto onGrid =
        toLocalFrame(plan.gridOrigin, position, 0) / (cellsPerTextureUnit * plan.style.gridSizeMetres);
    vertex.Pos.Y = height.value_or(0);
    vertex.TCoords.set(float(onGrid.X), float(onGrid.Z));
    // Stays true only if no vertex at all has a height.
    mesh.isUndefined &= !height;
    isUnknown[i] = !height;
    sum += vertex.Pos.Y;
  }
  mesh.average = float(sum / vertices.size());
  setHeightRange(mesh);
  mesh.hasGaps = std::ranges::find(isUnknown, true) != isUnknown.end();
  // Only indices go. The vertices stay, so the rows keep the equal length that `calculateNormals`
  // counts on.
  if (mesh.hasGaps) removeTrianglesAt(isUnknown, mesh.buffer->Indices);
  // The driver keeps no copy of the indices: each view picks the triangles that it sees.
  mesh.buffer->setHardwareMappingHint(irr::scene::EHM_STATIC, irr::scene::EBT_VERTEX);
  // Raises the buffer's change counters, by which Irrlicht's driver notices that its copy of the
  // vertices is out of date.
  mesh.buffer->setDirty();
}

// Turning the result upward makes the order of the two edges irrelevant. An edge of length 0 gives
// a zero vector, which adds nothing to a sum.
static vector3df getUpwardNormal(const vector3df& edge, const vector3df& nextEdge) {
  vector3df normal = edge.crossProduct(nextEdge).normalize();
  return normal.Y < 0 ? -normal : normal;
}

void calculateNormals(irr::scene::SMeshBuffer& buffer, int rowLength, bool areRowsClosed) {
  const int rows = int(buffer.Vertices.size()) / rowLength;
  const auto positionAt = [&](int row, int column) {
    // In closed rows of 8, column -1 becomes 7. Otherwise a neighbour beyond the border is the
    // vertex itself, so its edge has length 0 and the triangles there drop out.
    column = areRowsClosed ? (column + rowLength) % rowLength : std::clamp(column, 0, rowLength - 1);
    return buffer.Vertices[std::clamp(row, 0, rows - 1) * rowLength + column].Pos;
  };
  for (int row = 0; row < rows; ++row)
    for (int column = 0; column < rowLength; ++column) {
      irr::video::S3DVertex& vertex = buffer.Vertices[row * rowLength + column];
      const vector3df left = positionAt(row, column - 1) - vertex.Pos;
      const vector3df right = positionAt(row, column + 1) - vertex.Pos;
      const vector3df up = positionAt(row - 1, column) - vertex.Pos;
      const vector3df down = positionAt(row + 1, column) - vertex.Pos;
      vertex.Normal = getUpwardNormal(left, up) + getUpwardNormal(up, right) + getUpwardNormal(right, down) +
                      getUpwardNormal(down, left);
      vertex.Normal.normalize();
    }
}
