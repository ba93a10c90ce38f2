/*
 * Draws a mesh without the triangles that lie wholly beyond one edge of the view. It first marks
 * for each vertex which edges it has passed, then collects the indices of the remaining triangles.
 * The world, view and projection transforms must already be set in the driver.
 */
#include "map3d/scene/TrianglesInSight.h"

void TrianglesInSight::findEdgesPassed(const irr::video::IVideoDriver& driver,
                                       const irr::scene::SMeshBuffer& mesh) {
  using namespace irr::video;
  const irr::core::matrix4 toView =
      driver.getTransform(ETS_PROJECTION) * driver.getTransform(ETS_VIEW) * driver.getTransform(ETS_WORLD);
  edgesPassed.resize(mesh.Vertices.size());
  for (irr::u32 i = 0; i < mesh.Vertices.size(); ++i) {
    float seen[4];
    toView.transformVect(seen, mesh.Vertices[i].Pos);
    const float x = seen[0], y = seen[1], edge = seen[3];
    // One bit each for left, right, bottom and top. An edge of 10 with x = 12 and y = -11 gives 2
    // + 4 = 6. Comparing instead of dividing by `edge` also works where that is zero.
    edgesPassed[i] = std::uint8_t((x < -edge) | (x > edge) << 1 | (y < -edge) << 2 | (y > edge) << 3);
  }
}

void TrianglesInSight::draw(irr::video::IVideoDriver& driver, irr::scene::SMeshBuffer& mesh) {
  findEdgesPassed(driver, mesh);
  const irr::u32 count = mesh.Indices.size();
  irr::u32 kept = 0;
  indices.set_used(count);
  for (irr::u32 i = 0; i < count; i += 3) {
    const irr::u16* corners = &mesh.Indices[count - 3 - i];
    // Dropped only if all three corners are beyond the same edge. Corners with 1, 2 and 8 share no
    // bit, and the triangle may cross the view, so it stays.
    if ((edgesPassed[corners[0]] & edgesPassed[corners[1]] & edgesPassed[corners[2]]) != 0) continue;
    for (int corner = 0; corner < 3; ++corner) indices[kept++] = corners[corner];
  }
  indices.set_used(kept);
  // The chosen indices are put into the mesh only while it is drawn, so that the driver uses its stored copy
  // of the mesh's vertices.
  mesh.Indices.swap(indices);
  driver.drawMeshBuffer(&mesh);
  // Gives the mesh its full list back; otherwise the dropped triangles would be missing in later
  // frames.
  mesh.Indices.swap(indices);
}
