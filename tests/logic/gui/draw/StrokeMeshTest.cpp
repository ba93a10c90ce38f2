/*
 * Builds the triangles of strokes and checks where their vertices lie, which part of the texture
 * they show and how many indices there are. It covers corners that segments share, segments with
 * vertices of their own, and outlines too short or too long for a mesh.
 */
#include <vector>

#include "gui/draw/StrokeMesh.h"

using irr::core::vector2df;
using irr::video::S3DVertex;

namespace {

MeshBuffer2D strokeOf(const std::vector<vector2df>& outline, const Stroke& stroke) {
  irr::core::array<vector2df> points;
  for (const vector2df& point : outline) points.push_back(point);
  MeshBuffer2D mesh;
  fillStrokeMesh(mesh, points, stroke);
  return mesh;
}

void expectVertex(const S3DVertex& vertex, const vector2df& place, const vector2df& texture) {
  EXPECT_NEAR(vertex.Pos.X, place.X, 0.001f);
  EXPECT_NEAR(vertex.Pos.Y, place.Y, 0.001f);
  EXPECT_NEAR(vertex.TCoords.X, texture.X, 0.001f);
  EXPECT_NEAR(vertex.TCoords.Y, texture.Y, 0.001f);
}

}  // namespace

TEST(StrokeMesh, CarriesTheTextureRoundTheCorners) {
  const Stroke stroke{0xFFFFFFFF, 4, 0.1f, true, 0.25f, true};
  const MeshBuffer2D mesh = strokeOf({{0, 0}, {10, 0}, {10, 10}, {0, 10}}, stroke);
  // Two vertices for each of the four corners, and the first corner once more: it begins the
  // texture at 0 and ends it at 40 * 0.1 = 4. Even vertices lie outside, odd ones inside.
  ASSERT_EQ(mesh.getVertexCount(), 10u);
  EXPECT_EQ(mesh.getIndexCount(), 4u * 6);
  // Clockwise, so that a quarter of the width lies outside.
  expectVertex(mesh.Vertices[0], {-1, -1}, {0, 0});
  expectVertex(mesh.Vertices[1], {3, 3}, {0, 1});
  expectVertex(mesh.Vertices[4], {11, 11}, {2, 0});
  expectVertex(mesh.Vertices[8], {-1, -1}, {4, 0});
  expectVertex(mesh.Vertices[9], {3, 3}, {4, 1});
}

TEST(StrokeMesh, LaysTheTextureStraightOnSeparateSegments) {
  const Stroke stroke{0xFFFFFFFF, 4, 0.1f, false, 0, false};
  const MeshBuffer2D mesh = strokeOf({{0, 0}, {10, 0}, {10, 20}}, stroke);
  // Four vertices for each segment, since the inner corner (6, 4) needs two places in the texture:
  // 6 * 0.1 on the first segment and (10 + 4) * 0.1 on the second.
  ASSERT_EQ(mesh.getVertexCount(), 8u);
  EXPECT_EQ(mesh.getIndexCount(), 2u * 6);
  expectVertex(mesh.Vertices[1], {0, 4}, {0, 1});
  expectVertex(mesh.Vertices[2], {10, 0}, {1, 0});
  expectVertex(mesh.Vertices[3], {6, 4}, {0.6f, 1});  // the same place, 4 before the corner
  expectVertex(mesh.Vertices[5], {6, 4}, {1.4f, 1});  // and 4 behind it
  expectVertex(mesh.Vertices[7], {6, 20}, {3, 1});
}

TEST(StrokeMesh, IsEmptyWithoutALineAndBeyondTheReachOfItsIndices) {
  Stroke stroke{0xFFFFFFFF, 4, 0.1f, false, 0.5f, true};
  std::vector<vector2df> outline(1);
  EXPECT_EQ(strokeOf(outline, stroke).getVertexCount(), 0u);
  while (outline.size() < 32768) outline.push_back(vector2df(outline.size(), 0));
  const MeshBuffer2D longest = strokeOf(outline, stroke);
  // Two vertices for each of the 32768 points, as many as 16-bit indices can tell apart.
  EXPECT_EQ(longest.getVertexCount(), 65536u);
  // The last segment uses the vertices 65532 to 65535, but its last triangle doesn't end with the
  // highest.
  EXPECT_EQ(longest.Indices.getLast(), 65533u);
  stroke.closed = true;
  // Closing the line would take the first corner's two vertices again, 65538 in all, so nothing is
  // drawn.
  EXPECT_EQ(strokeOf(outline, stroke).getIndexCount(), 0u);
}
