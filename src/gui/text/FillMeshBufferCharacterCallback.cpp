/*
 * Turns each character of a text into a textured quad in a mesh buffer and centres each finished
 * line. OnCharacter appends four vertices and six indices, and OnLineFinished then shifts the
 * vertices added since `lineStart`. It must therefore be called after each line, the last one
 * included, for that line to be centred.
 */
#include "gui/text/FillMeshBufferCharacterCallback.h"

using irr::f32;
using irr::u32;

// The buffer may already hold other texts; starting at its present size leaves their vertices
// where they are.
FillMeshBufferCharacterCallback::FillMeshBufferCharacterCallback(MeshBuffer2D& buffer,
                                                                 const irr::core::matrix4* transform,
                                                                 irr::video::SColor colour,
                                                                 f32 italicGradient, int centringWidth)
    : buffer(buffer),
      transform(transform),
      colour(colour),
      italicGradient(italicGradient),
      centringWidth(centringWidth),
      lineStart(buffer.Vertices.size()) {}

void FillMeshBufferCharacterCallback::appendVertex(f32 x, f32 y, f32 textureX, f32 textureY) {
  irr::video::S3DVertex vertex(x, y, 1, 0, 0, -1, colour, textureX, textureY);
  if (transform) transform->transformVect(vertex.Pos);
  buffer.Vertices.push_back(vertex);
}

void FillMeshBufferCharacterCallback::OnCharacter(const IFontLoader::FontCharacter& character, int, int x,
                                                  int y) {
  const u32 first = buffer.Vertices.size();
  const f32 left = x, right = left + character.width, top = y, bottom = top + character.height;
  // Only the top edge is moved: a height of 20 and a gradient of 0.2 shift it by 4, so the glyph
  // slants about its foot.
  const f32 lean = character.height * italicGradient;
  const irr::core::rectf& texture = character.textureRect;
  appendVertex(left + lean, top, texture.UpperLeftCorner.X, texture.UpperLeftCorner.Y);
  appendVertex(left, bottom, texture.UpperLeftCorner.X, texture.LowerRightCorner.Y);
  appendVertex(right + lean, top, texture.LowerRightCorner.X, texture.UpperLeftCorner.Y);
  appendVertex(right, bottom, texture.LowerRightCorner.X, texture.LowerRightCorner.Y);
  // Two triangles share the edge from the lower left to the upper right corner, so the order of
  // the four vertices above must stay.
  for (const u32 corner : {0, 1, 2, 2, 1, 3}) buffer.Indices.push_back(first + corner);
}

void FillMeshBufferCharacterCallback::OnLineFinished(int x) {
  const int free = centringWidth - x;
  if (free > 1)  // moved by whole texels, so that a centred line is as sharp as any other
    for (u32 i = lineStart; i < buffer.Vertices.size(); ++i) buffer.Vertices[i].Pos.X += free / 2;
  lineStart = buffer.Vertices.size();
}
