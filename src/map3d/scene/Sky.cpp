/*
 * Builds a closed cylinder of radius 1 from three bands, once, and draws it around the camera in
 * each frame. It moves with the camera but doesn't turn with it, so the middle of the wall stays
 * at eye level in all directions. The lid and the floor are bands too, with one circle shrunk to a
 * point.
 */
#include "map3d/scene/Sky.h"

#include <cmath>
#include <numbers>

#include "gui/EngineHelpers.h"
#include "map3d/scene/Camera.h"

static constexpr int sides = 32;

static void setPicture(irr::video::SMaterial& material, ICommonAppContext& context, const char* path) {
  material.setTexture(0, getPictureTexture(context, path));
  material.TextureLayer[0].TextureWrapU = material.TextureLayer[0].TextureWrapV =
      irr::video::ETC_CLAMP_TO_EDGE;
  material.UseMipMaps = material.Lighting = material.BackfaceCulling = false;
  material.AntiAliasing = irr::video::EAAM_OFF;  // the sky has no edges to smooth
  // The sky is still tested against the depths of the land, but leaves none of its own.
  material.ZWriteEnable = irr::video::EZW_OFF;
}

// Fills the band between two circles, each given as (radius, height). The picture is repeated four times
// round it.
static void fillBand(irr::scene::SMeshBuffer& band, irr::core::vector2df upper, irr::core::vector2df lower) {
  // The last pair of vertices repeats the first, with the picture's coordinate for the end of the
  // round. The remainder makes its angle exactly 0, so that no gap opens.
  for (int side = 0; side <= sides; ++side) {
    const float angle = 2 * std::numbers::pi_v<float> * (side % sides) / sides;
    // Runs from 0 to 1 and back, so every second copy is mirrored and the edges match: sides 0, 8,
    // 16 and 24 give 0, 1, 0 and 1. This needs a number of sides that is divisible by 4.
    const float across = std::abs(std::remainder(4.0f * side / sides, 2.0f));
    for (const auto& [circle, down] : {std::pair{upper, 0.0f}, {lower, 1.0f}})
      band.Vertices.push_back({{circle.X * std::sin(angle), circle.Y, circle.X * std::cos(angle)},
                               {},
                               irr::video::SColor(0xFFFFFFFF),
                               {across, down}});
  }
  // Each side has its upper corners at 0 and 2 and its lower ones at 1 and 3. The last side ends
  // at index 2 * 31 + 3 = 65, the last of 66 vertices.
  for (int side = 0; side < sides; ++side)
    for (const int corner : {0, 2, 1, 1, 2, 3}) band.Indices.push_back(irr::u16(2 * side + corner));
}

Sky::Sky(ICommonAppContext& context) {
  fillBand(top, {0, 1}, {1, 1});
  fillBand(wall, {1, 1}, {1, -1});
  fillBand(bottom, {1, -1}, {0, -1});
  setPicture(top.Material, context, "media/sky_top.png");
  setPicture(wall.Material, context, "media/sky_front.png");
  setPicture(bottom.Material, context, "media/sky_bottom.png");
}

void Sky::render(irr::video::IVideoDriver& driver, const Camera& camera) const {
  constexpr float radiusMetres = 1000;  // any radius looks the same
  camera.apply(driver, Camera::SKY);
  // The rims are the farthest points, 1000 * sqrt(2) = 1414 metres away, which is well within the
  // layer's limits.
  driver.setTransform(irr::video::ETS_WORLD,
                      irr::core::matrix4().setScale(radiusMetres).setTranslation(camera.getPosition()));
  for (const irr::scene::SMeshBuffer* part : {&top, &wall, &bottom}) {
    driver.setMaterial(part->Material);
    driver.drawMeshBuffer(part);
  }
}
