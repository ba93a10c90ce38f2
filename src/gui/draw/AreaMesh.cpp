/*
 * Turns an outline into a plain list of triangles, where no two triangles share a vertex.
 */
#include "gui/draw/AreaMesh.h"

#include "gui/draw/Triangulate.h"

using irr::u32;
using irr::core::vector2df;

void fillAreaMesh(MeshBuffer2D& mesh, const irr::core::array<vector2df>& outline, irr::video::SColor colour,
                  const vector2df& textureOrigin, const vector2df& textureEnd, irr::f32 textureRepeat) {
  constexpr u32 maxVertices = 65536;  // as many as 16-bit indices can address
  // A simple polygon of n points gives n - 2 triangles, so 5 points need 9 vertices. Below 3
  // points the unsigned subtraction would wrap around.
  const u32 needed = outline.size() < 3 ? 0 : 3 * (outline.size() - 2);
  irr::core::array<vector2df> triangles(needed);
  // If this is skipped, the mesh ends up empty.
  if (needed <= maxVertices) Triangulate::Process(outline, triangles);

  mesh.Vertices.set_used(0);
  mesh.Indices.set_used(0);
  const vector2df textureSize = (textureEnd - textureOrigin) / textureRepeat;
  for (u32 i = 0; i < triangles.size(); ++i) {
    const vector2df& point = triangles[i];
    mesh.Vertices.push_back(flatVertex(point.X, point.Y, colour, (point - textureOrigin) / textureSize));
    mesh.Indices.push_back(i);
  }
  mesh.setDirty();
  mesh.recalculateBoundingBox();
}
