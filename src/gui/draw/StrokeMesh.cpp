#include "gui/draw/StrokeMesh.h"

#include <algorithm>

using irr::f32;
using irr::u16;
using irr::u32;
using irr::core::vector2df;
using Points = irr::core::array<vector2df>;

namespace {

vector2df direction(const vector2df& from, const vector2df& to) { return (to - from).normalize(); }

// The way across a stroke of width 1, from its left edge to its right one, at a corner between two
// directions.
vector2df acrossCorner(const vector2df& before, const vector2df& after) {
  vector2df middle(-before.Y - after.Y, before.X + after.X);
  // The mitre of a corner of 45 degrees. Sharper corners would get long spikes.
  constexpr f32 longestMitre = 2.6131258f;
  const f32 mitre = 2 / middle.getLength();
  return middle.normalize() * std::min(mitre, longestMitre);
}

// Adds two vertices for a point of the outline, one on each edge. At a corner they lie somewhat before or
// behind the point, seen along the segment, and so does their place in the texture.
void addPair(MeshBuffer2D& mesh, const Stroke& stroke, const vector2df& point, const vector2df& across,
             const vector2df& along, f32 length) {
  for (const f32 v : {0.0f, 1.0f}) {
    const vector2df edge = across * (v - stroke.alignment);
    const f32 u = (length + edge.dotProduct(along)) * stroke.textureScale;
    mesh.Vertices.push_back(flatVertex(point.X + edge.X, point.Y + edge.Y, stroke.colour, vector2df(u, v)));
  }
}

void addVertices(MeshBuffer2D& mesh, const Stroke& stroke, const Points& outline, u32 segments) {
  const u32 count = outline.size();
  f32 length = 0;
  vector2df before =
      stroke.closed ? direction(outline[count - 1], outline[0]) : direction(outline[0], outline[1]);
  for (u32 i = 0; i <= segments; ++i) {
    const vector2df point = outline[i % count], next = outline[(i + 1) % count];
    const bool isOpenEnd = i == count - 1 && !stroke.closed;
    const vector2df after = isOpenEnd ? before : direction(point, next);
    const vector2df across = acrossCorner(before, after) * stroke.width;
    if (stroke.continuous) {
      addPair(mesh, stroke, point, across, vector2df(0, 0), length);
    } else {
      if (i > 0) addPair(mesh, stroke, point, across, before, length);
      if (i < segments) addPair(mesh, stroke, point, across, after, length);
    }
    length += point.getDistanceFrom(next);
    before = after;
  }
}

}  // namespace

void fillStrokeMesh(MeshBuffer2D& mesh, const Points& outline, const Stroke& stroke) {
  mesh.Vertices.set_used(0);
  mesh.Indices.set_used(0);
  constexpr u32 maxVertices = 65536;  // as many as 16-bit indices can address
  const u32 count = outline.size(), segments = stroke.closed ? count : count - 1;
  const u32 vertices = stroke.continuous ? 2 * (segments + 1) : 4 * segments;
  if (count >= 2 && vertices <= maxVertices) {
    addVertices(mesh, stroke, outline, segments);
    const u32 step = stroke.continuous ? 2 : 4;
    for (u32 i = 0; i < segments; ++i)
      for (const u32 corner : {0, 2, 3, 0, 3, 1}) mesh.Indices.push_back(u16(i * step + corner));
  }
  mesh.setDirty();
  mesh.recalculateBoundingBox();
}
