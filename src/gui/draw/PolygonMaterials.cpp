/*
 * Builds the two stroke materials from one fragment program, which fades the alpha towards both
 * edges: with uAADelta at 0.25, a pixel at 0.125 across the stroke keeps half its alpha. The
 * constructor looks each material up by name among the driver's renderers and creates it only when
 * none bears that name.
 */
#include "gui/draw/PolygonMaterials.h"

#include <string>

#include "engine/Ref.h"
#include "gui/draw/StrokeShaderCallback.h"

using irr::video::E_MATERIAL_TYPE;

namespace {

// The texture's y coordinate runs from 0 to 1 across the stroke.
constexpr const char* fragmentProgram = R"(
uniform float uAADelta;
uniform sampler2D uTextureUnit0;
varying vec2 vTextureCoord0;
varying vec4 vVertexColor;
void main() {
  vec4 color = vVertexColor;
#ifndef NO_TEXTURE
  color *= texture2D(uTextureUnit0, vTextureCoord0);
#endif
  float across = vTextureCoord0.y;
  color.a *= smoothstep(0.0, uAADelta, across) - smoothstep(1.0 - uAADelta, 1.0, across);
  gl_FragColor = color;
}
)";

E_MATERIAL_TYPE findOrCreate(irr::video::IVideoDriver* driver, const std::string& name,
                             const std::string& defines) {
  // The index of a renderer is also its material type, hence the cast.
  for (irr::u32 i = 0; i < driver->getMaterialRendererCount(); ++i)
    if (name == driver->getMaterialRendererName(i)) return E_MATERIAL_TYPE(i);
  const auto callback = engine::Ref<StrokeShaderCallback>::adopt(new StrokeShaderCallback);
  // The defines go in front of the source, so that its #ifndef can drop the texture lookup.
  const E_MATERIAL_TYPE type = engine::createSeeThroughMaterial(
      driver, engine::pictureVertexProgram, (defines + fragmentProgram).c_str(), callback.get());
  driver->setMaterialRendererName(type, name.c_str());  // has no effect on the engine's own materials
  return type;
}

}  // namespace

PolygonMaterials::PolygonMaterials(irr::video::IVideoDriver* driver)
    : texturedStroke(findOrCreate(driver, "textured stroke", "")),
      plainStroke(findOrCreate(driver, "plain stroke", "#define NO_TEXTURE\n")) {}
