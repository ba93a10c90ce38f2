#pragma once

#include <array>
#include <optional>

#include "engine/Engine.h"
#include "gui/draw/Camera2D.h"
#include "gui/draw/MeshBuffer2D.h"
#include "gui/draw/PolygonMaterials.h"

// Draws everything two-dimensional: textured quads, lines and frames, in pixels of the current viewport with
// y downward. Angles are degrees, counter-clockwise on the screen. Textures still belong to the caller. What
// a setter has changed stays so until the caller sets it back.
class Drawer2D {
 public:
  explicit Drawer2D(irr::IrrlichtDevice* device);
  Drawer2D(const Drawer2D&) = delete;
  Drawer2D& operator=(const Drawer2D&) = delete;

  irr::IrrlichtDevice* getDevice() const { return device; }

  // Call it before the first drawer of a new device is made.
  static void initStaticVars();

  // Corners come in the order top left, top right, bottom left, bottom right.
  void setColor(irr::video::SColor colour);
  void setColors(const irr::video::SColor* colours);
  void setTextureCoordinates(const irr::core::vector2df* coordinates);
  void setTextureCoordinates();
  // Mirrors the current texture coordinates: a second call undoes the first.
  void setMirroring(bool leftRight, bool topBottom);
  void setFiltering(bool bilinear, bool trilinear, int anisotropy);
  void setTextureWrap(irr::video::E_TEXTURE_CLAMP u, irr::video::E_TEXTURE_CLAMP v);
  void setMaterialType(irr::video::E_MATERIAL_TYPE type);
  irr::video::E_MATERIAL_TYPE getMaterialType() const;
  // Switch it off before drawing many things: then the 2D transforms are set only once. Afterwards switch it
  // on again, and call reset2DTransforms.
  void setAutoResetTransformEnabled(bool enabled);
  void reset2DTransforms();
  // All that is drawn in pixels of the viewport is turned about the pivot, which lands on the position.
  struct Turn {
    irr::core::vector2df pivot, position;
    irr::f32 rotation;
  };
  void setTurn(const std::optional<Turn>& newTurn) { turn = newTurn; }
  // The place to which the present turn moves the pixel.
  irr::core::vector2df getTurned(irr::core::vector2df pixel) const;

  // The quad is turned about the pivot, which lands on `position`. The pivot is given in shares of the quad's
  // size.
  void draw(irr::video::ITexture* texture, irr::core::vector2df position, irr::core::dimension2df size,
            irr::f32 rotation, irr::core::vector2df pivot);
  void draw(irr::video::ITexture* texture, irr::core::vector2di position, irr::core::dimension2di size,
            irr::f32 rotation, irr::core::vector2df pivot);
  // With a clip, here and below, places are counted from the screen's corner and not from the viewport's. A
  // clipped picture isn't repeated. After it textures are repeated again, whatever setTextureWrap has set
  // before.
  void draw(irr::video::ITexture* texture, const irr::core::recti& destination,
            const irr::core::recti* clip = nullptr);
  // The pivot is the share of the width that lies on the left of the direction of travel.
  void drawLine(irr::video::ITexture* texture, irr::core::vector2di from, irr::core::vector2di to,
                irr::s32 width, irr::f32 pivot);

  // A nine-patch frame round the inner rectangle: corners keep their shape, edges and centre stretch.
  // `textureCorner` is the corner's share of the picture, `corner` its size on the screen.
  void drawRectWithCorner(const irr::core::rectf& inner, irr::f32 textureCorner, irr::f32 corner,
                          irr::video::ITexture* texture, irr::video::SColor colour,
                          const irr::core::recti* clip = nullptr);
  // The same, but fills a mesh that the caller keeps.
  void fillRectWithCornerMeshBuffer(MeshBuffer2D* buffer, const irr::core::rectf& inner,
                                    irr::f32 textureCorner, irr::f32 corner, irr::video::ITexture* texture,
                                    irr::video::SColor colour);

  // Strokes a polyline, closed or open, with smooth edges. `alignment` is the share of the width on the left
  // of the direction of travel (0.5 is centred). In a continuous stroke the texture runs on round the
  // corners.
  void drawPolygon(const irr::core::array<irr::core::vector2df>& points, irr::video::SColor colour,
                   irr::f32 width, irr::f32 textureScale, irr::video::ITexture* texture, bool closed,
                   irr::f32 alignment, bool continuous);
  // Angles are in degrees, clockwise: 0 lies left of the centre, 90 above it. The arc has the first of the
  // colours from setColors.
  void drawArc(irr::video::ITexture* texture, irr::core::vector2di centre, irr::f32 radius,
               irr::f32 startAngle, irr::f32 endAngle, irr::f32 angularStep, irr::s32 width,
               irr::f32 alignment);
  // Fills a simple polygon. It is cut into triangles at each call: for a shape that is drawn in every frame,
  // keep a mesh (see fillAreaMesh).
  void drawFilledPolygon(const irr::core::array<irr::core::vector2df>& points, irr::video::SColor colour,
                         irr::core::vector2df textureOrigin, irr::core::vector2df textureEnd,
                         irr::video::ITexture* texture, irr::f32 textureRepeat);
  // These two fill a mesh that the caller keeps with the stroke of drawPolygon or drawArc. `antiAlias` is the
  // share of the width that fades at each edge.
  void fillPolygonMeshBuffer(MeshBuffer2D* buffer, const irr::core::array<irr::core::vector2df>& points,
                             irr::video::SColor colour, irr::f32 width, irr::f32 textureScale,
                             irr::video::ITexture* texture, bool closed, irr::f32 alignment, bool continuous,
                             irr::f32 antiAlias);
  void fillArcMeshBuffer(MeshBuffer2D* buffer, irr::video::ITexture* texture, irr::core::vector2df centre,
                         irr::f32 radius, irr::f32 startAngle, irr::f32 endAngle, irr::f32 angularStep,
                         irr::video::SColor colour, irr::f32 width, irr::f32 alignment, irr::f32 textureScale,
                         bool continuous, irr::f32 antiAlias);
  void setDefaultPolygonAntiAlias(irr::f32 antiAlias);
  irr::f32 getDefaultPolygonAntiAlias() const;
  // Draws all strokes with that material type, until the next call with null.
  void setOverridePolygonMaterialType(const irr::video::E_MATERIAL_TYPE* type);

  // Draws a mesh in screen pixels with its own material.
  void draw2DMeshBuffer(MeshBuffer2D* buffer);
  // Draws a mesh that has units of its own: scales and turns it, and puts the pivot at the position.
  void draw2DMeshBuffer(MeshBuffer2D* buffer, const irr::core::vector2df& position,
                        const irr::core::vector2df& scale, irr::f32 rotation,
                        const irr::core::vector2df& pivot, const irr::core::recti* clip = nullptr);

 private:
  irr::IrrlichtDevice* device;
  irr::video::IVideoDriver* driver;
  Camera2D camera;
  MeshBuffer2D quad, shape;
  irr::video::SMaterial material;
  PolygonMaterials polygonMaterials;
  std::optional<irr::video::E_MATERIAL_TYPE> overridePolygonMaterial;
  irr::f32 defaultPolygonAntiAlias = 0;
  irr::core::array<irr::core::vector2df> outline, arc;  // only kept so that their memory is used again
  std::array<irr::video::SColor, 4> colours;
  std::array<irr::core::vector2df, 4> textureCoordinates;
  bool autoReset = true;
  std::optional<Turn> turn;
};

// Prepares a material for 2D drawing: no light, no depth, both sides, smooth pictures.
void set2DMaterialParams(irr::video::SMaterial& material, irr::video::E_TEXTURE_CLAMP u,
                         irr::video::E_TEXTURE_CLAMP v, irr::video::E_MATERIAL_TYPE type);

void drawLoadingBar(irr::IrrlichtDevice* device, const irr::video::SColor& colour,
                    const irr::core::recti& rectangle, irr::f32 fraction);
