/*
 * Draws pictures, lines, arcs, strokes and filled areas in screen pixels. The drawing methods fill
 * one of two reused buffers, quad or shape, give it a copy of the shared material and pass it to
 * draw2DMeshBuffer, which loads the camera's transforms and draws. Colours, texture coordinates
 * and material settings stay in the object from one call to the next, so a caller that changes
 * them affects later drawing too. The methods that fill a mesh buffer draw nothing themselves, and
 * their result can be drawn later.
 */
#include "gui/draw/Drawer2D.h"

#include <algorithm>
#include <cmath>

#include "gui/draw/AreaMesh.h"
#include "gui/draw/ClippedViewPort.h"
#include "gui/draw/Outlines.h"
#include "gui/draw/StrokeMesh.h"

using irr::f32;
using irr::s32;
using irr::u16;
using irr::u32;
using irr::core::dimension2df;
using irr::core::dimension2di;
using irr::core::dimension2du;
using irr::core::rectf;
using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;
using irr::video::E_TEXTURE_CLAMP;
using irr::video::ITexture;
using irr::video::SColor;
using irr::video::SMaterial;
using Points = irr::core::array<vector2df>;

namespace {

// Corners are numbered upper left, upper right, lower left, lower right, and the two triangles
// share the diagonal from 1 to 2. Whatever uses these indices must list its corners in this order.
constexpr std::array<u16, 6> quadIndices = {0, 2, 1, 1, 2, 3};
const std::array<vector2df, 4> unitQuad = {vector2df(0, 0), vector2df(1, 0), vector2df(0, 1),
                                           vector2df(1, 1)};

void setWrap(SMaterial& material, E_TEXTURE_CLAMP u, E_TEXTURE_CLAMP v) {
  // ETC_CLAMP would mix the driver's black border colour into the picture's rim.
  const auto withoutBorder = [](E_TEXTURE_CLAMP wrap) {
    return wrap == irr::video::ETC_CLAMP ? irr::video::ETC_CLAMP_TO_EDGE : wrap;
  };
  for (irr::video::SMaterialLayer& layer : material.TextureLayer) {
    layer.TextureWrapU = withoutBorder(u);
    layer.TextureWrapV = withoutBorder(v);
  }
}

void setFilters(SMaterial& material, bool bilinear, bool trilinear, int anisotropy) {
  for (irr::video::SMaterialLayer& layer : material.TextureLayer) {
    layer.BilinearFilter = bilinear;
    layer.TrilinearFilter = trilinear;
    layer.AnisotropicFilter = anisotropy;
  }
}

// The driver draws a mesh buffer with the material that was set last, not with the buffer's own,
// so it is set first.
void drawWithOwnMaterial(irr::video::IVideoDriver* driver, const MeshBuffer2D* buffer) {
  driver->setMaterial(buffer->Material);
  driver->drawMeshBuffer(buffer);
}

}  // namespace

Drawer2D::Drawer2D(irr::IrrlichtDevice* device)
    : device(device), driver(device->getVideoDriver()), polygonMaterials(driver) {
  set2DMaterialParams(material, irr::video::ETC_REPEAT, irr::video::ETC_REPEAT,
                      irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL);
  // Each draw writes the four vertices anew, while the indices are filled just once, here.
  quad.Vertices.set_used(unitQuad.size());
  for (const u16 index : quadIndices) quad.Indices.push_back(index);
  setColor(SColor(0xFFFFFFFF));
  setTextureCoordinates();
}

void Drawer2D::initStaticVars() { Camera2D::initStaticVars(); }

void Drawer2D::setColor(SColor colour) { colours.fill(colour); }

void Drawer2D::setColors(const SColor* newColours) {
  std::copy_n(newColours, colours.size(), colours.begin());
}

// Expects four places in the corner order of unitQuad.
void Drawer2D::setTextureCoordinates(const vector2df* coordinates) {
  std::copy_n(coordinates, textureCoordinates.size(), textureCoordinates.begin());
}

void Drawer2D::setTextureCoordinates() { textureCoordinates = unitQuad; }

// Works on the present coordinates, so that a second call with the same arguments undoes the
// first: 0.25 becomes 0.75, then 0.25 again.
void Drawer2D::setMirroring(bool leftRight, bool topBottom) {
  for (vector2df& place : textureCoordinates) {
    if (leftRight) place.X = 1 - place.X;
    if (topBottom) place.Y = 1 - place.Y;
  }
}

void Drawer2D::setFiltering(bool bilinear, bool trilinear, int anisotropy) {
  setFilters(material, bilinear, trilinear, anisotropy);
}

void Drawer2D::setTextureWrap(E_TEXTURE_CLAMP u, E_TEXTURE_CLAMP v) { setWrap(material, u, v); }

void Drawer2D::setMaterialType(irr::video::E_MATERIAL_TYPE type) { material.MaterialType = type; }

irr::video::E_MATERIAL_TYPE Drawer2D::getMaterialType() const { return material.MaterialType; }

// While this is off, plain draws in a row can share the loaded transforms, but the caller must
// call reset2DTransforms before 3D drawing goes on.
void Drawer2D::setAutoResetTransformEnabled(bool enabled) { autoReset = enabled; }

void Drawer2D::reset2DTransforms() { Camera2D::reset2DTransforms(device); }

// Gives the same place as the world matrix of a turned draw. The engine's rotateBy turns from x
// towards y, which is clockwise on screen, hence the minus sign.
vector2df Drawer2D::getTurned(vector2df pixel) const {
  return turn ? turn->position + (pixel - turn->pivot).rotateBy(-turn->rotation) : pixel;
}

// The pivot is a share of the size, and the position is where it lands. A picture of 100 by 50
// with its pivot at (0.5, 0.5) and its position at (200, 100) reaches from (150, 75) to (250, 125)
// when it isn't turned. The rotation is in degrees, counter-clockwise.
void Drawer2D::draw(ITexture* texture, vector2df position, dimension2df size, f32 rotation, vector2df pivot) {
  constexpr double invisibleSide = 0.0001;
  // Written as "greater than", so that a size that is "not a number" is skipped as well.
  const bool isVisible = size.Width > invisibleSide && size.Height > invisibleSide;
  if (!isVisible) return;

  const f32 angle = irr::core::degToRad(rotation);
  const f32 c = std::cos(angle), s = std::sin(angle);
  for (u32 i = 0; i < unitQuad.size(); ++i) {
    const f32 right = (unitQuad[i].X - pivot.X) * size.Width;
    const f32 down = (unitQuad[i].Y - pivot.Y) * size.Height;
    quad.Vertices[i] = flatVertex(position.X + right * c + down * s, position.Y - right * s + down * c,
                                  colours[i], textureCoordinates[i]);
  }
  // The texture goes into the copy, so the shared material doesn't keep it.
  quad.Material = material;
  quad.Material.setTexture(0, texture);
  draw2DMeshBuffer(&quad);
}

void Drawer2D::draw(ITexture* texture, vector2di position, dimension2di size, f32 rotation, vector2df pivot) {
  draw(texture, vector2df(position.X, position.Y), dimension2df(size.Width, size.Height), rotation, pivot);
}

void Drawer2D::draw(ITexture* texture, const recti& destination, const recti* clip) {
  // The viewport does the clipping and moves the origin of the pixels. With a clip that starts at
  // (100, 50), a destination at (120, 60) is drawn at (20, 10).
  const ClippedViewPort viewport(driver, clip);
  if (clip) setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);
  if (!viewport.isEmpty())
    draw(texture, destination.UpperLeftCorner - viewport.getOrigin(), destination.getSize(), 0,
         vector2df(0, 0));
  if (clip) setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
}

void Drawer2D::drawLine(ITexture* texture, vector2di from, vector2di to, s32 width, f32 pivot) {
  const double right = double(to.X) - from.X, down = double(to.Y) - from.Y;
  const f32 length = std::round(std::hypot(right, down));
  // The sign of down is turned because y runs downward while angles are counter-clockwise. From
  // (0, 0) to (30, 40) the length is 50 and the rotation about -53 degrees. A pivot of 0.5 centres
  // the width on the line. Equal ends give length 0, which draw skips.
  const f32 rotation = std::atan2(-down, right) * irr::core::RADTODEG64;
  draw(texture, vector2df(from.X, from.Y), dimension2df(length, width), rotation, vector2df(0, pivot));
}

void Drawer2D::drawRectWithCorner(const rectf& inner, f32 textureCorner, f32 corner, ITexture* texture,
                                  SColor colour, const recti* clip) {
  // Filling the mesh sets just the texture and the culling, so the rest of the material has to be
  // copied beforehand.
  shape.Material = material;
  fillRectWithCornerMeshBuffer(&shape, inner, textureCorner, corner, texture, colour);
  if (clip)
    draw2DMeshBuffer(&shape, vector2df(0, 0), vector2df(1, 1), 0, vector2df(0, 0), clip);
  else
    draw2DMeshBuffer(&shape);
}

// Builds a grid of nine cells, whose corners keep their size while the middle stretches. The
// corners lie outside the inner rectangle: if it reaches from 20 to 120 and the corner is 10, the
// grid lines are at 10, 20, 120 and 130. With a textureCorner of 0.25 they show the texture at 0,
// 0.25, 0.75 and 1.
void Drawer2D::fillRectWithCornerMeshBuffer(MeshBuffer2D* buffer, const rectf& inner, f32 textureCorner,
                                            f32 corner, ITexture* texture, SColor colour) {
  constexpr u32 lines = 4, cells = lines - 1;  // in each direction
  const vector2df first = inner.UpperLeftCorner, last = inner.LowerRightCorner;
  const f32 x[lines] = {first.X - corner, first.X, last.X, last.X + corner};
  const f32 y[lines] = {first.Y - corner, first.Y, last.Y, last.Y + corner};
  const f32 inTexture[lines] = {0, textureCorner, 1 - textureCorner, 1};

  buffer->Vertices.set_used(lines * lines);
  for (u32 row = 0; row < lines; ++row)
    for (u32 column = 0; column < lines; ++column)
      buffer->Vertices[row * lines + column] =
          flatVertex(x[column], y[row], colour, vector2df(inTexture[column], inTexture[row]));

  buffer->Indices.set_used(0);
  for (u32 row = 0; row < cells; ++row)
    for (u32 column = 0; column < cells; ++column) {
      // Row 1, column 2 has the vertices 6, 7, 10 and 11.
      const u32 corners[] = {row * lines + column, row * lines + column + 1, (row + 1) * lines + column,
                             (row + 1) * lines + column + 1};
      for (const u16 index : quadIndices) buffer->Indices.push_back(corners[index]);
    }

  buffer->Material.setTexture(0, texture);
  buffer->Material.BackfaceCulling = false;
  // Tells the engine that a copy it may keep in video memory is out of date.
  buffer->setDirty();
  buffer->recalculateBoundingBox();
}

void Drawer2D::drawPolygon(const Points& points, SColor colour, f32 width, f32 textureScale,
                           ITexture* texture, bool closed, f32 alignment, bool continuous) {
  shape.Material = material;
  fillPolygonMeshBuffer(&shape, points, colour, width, textureScale, texture, closed, alignment, continuous,
                        defaultPolygonAntiAlias);
  draw2DMeshBuffer(&shape);
}

void Drawer2D::drawArc(ITexture* texture, vector2di centre, f32 radius, f32 startAngle, f32 endAngle,
                       f32 angularStep, s32 width, f32 alignment) {
  shape.Material = material;
  // An arc has one colour, that of the first corner, and its own anti-alias value instead of the
  // default for polygons.
  fillArcMeshBuffer(&shape, texture, vector2df(centre.X, centre.Y), radius, startAngle, endAngle, angularStep,
                    colours[0], width, alignment, 0.01f, true, 0.1f);
  draw2DMeshBuffer(&shape);
}

void Drawer2D::drawFilledPolygon(const Points& points, SColor colour, vector2df textureOrigin,
                                 vector2df textureEnd, ITexture* texture, f32 textureRepeat) {
  shape.Material = material;
  shape.Material.setTexture(0, texture);
  // An outline that can't be filled empties the shared shape, so the one drawn before doesn't
  // appear again.
  fillAreaMesh(shape, points, colour, textureOrigin, textureEnd, textureRepeat);
  draw2DMeshBuffer(&shape);
}

void Drawer2D::fillPolygonMeshBuffer(MeshBuffer2D* buffer, const Points& points, SColor colour, f32 width,
                                     f32 textureScale, ITexture* texture, bool closed, f32 alignment,
                                     bool continuous, f32 antiAlias) {
  SMaterial& stroked = buffer->Material;
  stroked.BackfaceCulling = false;
  stroked.setTexture(0, texture);
  // An override wins over both stroke materials, with or without a texture.
  stroked.MaterialType = overridePolygonMaterial.value_or(texture ? polygonMaterials.texturedStroke
                                                                  : polygonMaterials.plainStroke);
  stroked.BlendOperation = irr::video::EBO_ADD;
  // The anti-alias value travels in the material, so a buffer that is kept for later is still
  // drawn with it.
  stroked.Shininess = antiAlias;
  // The mesh is made from the prepared outline, not from the points, so this comes first and must
  // get the same width, alignment and closing.
  prepareForStroke(points, outline, width, alignment, closed);
  fillStrokeMesh(*buffer, outline, {colour, width, textureScale, closed, alignment, continuous});
}

void Drawer2D::fillArcMeshBuffer(MeshBuffer2D* buffer, ITexture* texture, vector2df centre, f32 radius,
                                 f32 startAngle, f32 endAngle, f32 angularStep, SColor colour, f32 width,
                                 f32 alignment, f32 textureScale, bool continuous, f32 antiAlias) {
  // The arc is stroked as an open line, even when its ends meet.
  fillArc(arc, centre, radius, startAngle, endAngle, angularStep);
  fillPolygonMeshBuffer(buffer, arc, colour, width, textureScale, texture, false, alignment, continuous,
                        antiAlias);
}

void Drawer2D::setDefaultPolygonAntiAlias(f32 antiAlias) { defaultPolygonAntiAlias = antiAlias; }

f32 Drawer2D::getDefaultPolygonAntiAlias() const { return defaultPolygonAntiAlias; }

// The type is copied, so the pointer needn't stay valid. Null brings back the choice by texture.
void Drawer2D::setOverridePolygonMaterialType(const irr::video::E_MATERIAL_TYPE* type) {
  overridePolygonMaterial = type ? std::optional(*type) : std::nullopt;
}

void Drawer2D::draw2DMeshBuffer(MeshBuffer2D* buffer) {
  // The other overload doesn't look at turn, so this can't call itself again.
  if (turn) return draw2DMeshBuffer(buffer, turn->position, vector2df(1, 1), turn->rotation, turn->pivot);
  camera.set2DTransforms(device, nullptr, false);
  drawWithOwnMaterial(driver, buffer);
  if (autoReset) reset2DTransforms();
}

void Drawer2D::draw2DMeshBuffer(MeshBuffer2D* buffer, const vector2df& position, const vector2df& scale,
                                f32 rotation, const vector2df& pivot, const recti* clip) {
  // The viewport must be set before its size and origin are used below. It is put back when the
  // method returns, after the drawing.
  const ClippedViewPort clipped(driver, clip);
  if (clipped.isEmpty()) return;
  const dimension2du size(driver->getViewPort().getSize());
  // Must precede getFarPlane: a new ratio changes the plane from which the world matrix is made.
  camera.setAspectRatio(f32(size.Width) / f32(size.Height));
  const vector2df origin(clipped.getOrigin().X, clipped.getOrigin().Y);
  const irr::core::matrix4 world =
      createOptimized2DTransform(position - origin, scale, irr::core::degToRad(rotation), pivot,
                                 camera.getFarPlane(), size, camera.getContentDistance());
  camera.set2DTransforms(device, &world, true);
  drawWithOwnMaterial(driver, buffer);
  if (autoReset) reset2DTransforms();
}

void set2DMaterialParams(SMaterial& material, E_TEXTURE_CLAMP u, E_TEXTURE_CLAMP v,
                         irr::video::E_MATERIAL_TYPE type) {
  material.Lighting = false;
  material.ZWriteEnable = irr::video::EZW_OFF;
  // Depth is neither tested nor written, so the order of drawing alone decides what covers what.
  material.ZBuffer = irr::video::ECFN_DISABLED;
  material.BackfaceCulling = false;
  material.AntiAliasing = irr::video::EAAM_SIMPLE;
  material.MaterialType = type;
  // Without a blend operation the program's own see-through materials aren't blended.
  material.BlendOperation = irr::video::EBO_ADD;
  // Anisotropic filtering helps pictures seen at a slant, which these never are, and doubles a page's drawing
  // time.
  setFilters(material, true, true, 0);
  setWrap(material, u, v);
  // This call creates the layer's texture matrix. For a material without one, the driver would allocate it
  // anew at each draw.
  for (irr::video::SMaterialLayer& layer : material.TextureLayer) layer.getTextureMatrix();
}

void drawLoadingBar(irr::IrrlichtDevice* device, const SColor& colour, const recti& rectangle, f32 fraction) {
  // A fifth of the shorter side, cut to whole pixels. A rectangle of 200 by 20 gets an inset of 4
  // and a full bar of 192 by 12, of which a fraction of 0.5 fills 96. The fraction must lie
  // between 0 and 1 for the bar to stay inside.
  const s32 inset = 0.2 * std::min(rectangle.getWidth(), rectangle.getHeight());
  recti bar(rectangle.UpperLeftCorner + vector2di(inset), rectangle.LowerRightCorner - vector2di(inset));
  bar.LowerRightCorner.X = bar.UpperLeftCorner.X + bar.getWidth() * fraction;
  device->getVideoDriver()->draw2DRectangleOutline(rectangle, colour);
  device->getVideoDriver()->draw2DRectangle(colour, bar);
}
