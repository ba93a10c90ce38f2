#include "terrain3d/MaterialManager.h"

#include "engine/Ref.h"

using irr::video::E_MATERIAL_TYPE;

namespace {

// Vertex colour times texture, alpha included; the engine's own see-through material ignores the vertices'
// alpha. The texture matrix turns pictures upright that the program has drawn itself.
constexpr const char* alphaVertexProgram = R"(
varying vec2 vTextureCoord0;
varying vec4 vVertexColor;
void main() {
  gl_Position = ftransform();
  vTextureCoord0 = (gl_TextureMatrix[0] * gl_MultiTexCoord0).xy;
  vVertexColor = gl_Color;
}
)";

constexpr const char* alphaFragmentProgram = R"(
uniform sampler2D uTextureUnit0;
uniform float uHasTexture;
varying vec2 vTextureCoord0;
varying vec4 vVertexColor;
void main() {
  gl_FragColor = vVertexColor * mix(vec4(1.0), texture2D(uTextureUnit0, vTextureCoord0), uHasTexture);
}
)";

// Tells the shader whether there is a texture: without one it would read the texture of an earlier draw.
class AlphaCallback : public irr::video::IShaderConstantSetCallBack {
 public:
  void OnSetMaterial(const irr::video::SMaterial& material) override {
    hasTexture = material.getTexture(0) ? 1.0f : 0.0f;
  }
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32) override {
    services->setPixelShaderConstant("uHasTexture", &hasTexture, 1);
  }

 private:
  irr::f32 hasTexture = 0;
};

// EMT_TRANSPARENT_ALPHA_CHANNEL where the driver can't make it.
E_MATERIAL_TYPE createAlphaMaterial(irr::video::IVideoDriver* driver) {
  constexpr E_MATERIAL_TYPE builtIn = irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL;
  if (driver->getDriverType() != irr::video::EDT_OPENGL) return builtIn;
  const auto callback = engine::Ref<AlphaCallback>::adopt(new AlphaCallback);
  const irr::s32 type = driver->getGPUProgrammingServices()->addHighLevelShaderMaterial(
      alphaVertexProgram, "main", irr::video::EVST_VS_1_1, alphaFragmentProgram, "main",
      irr::video::EPST_PS_1_1, callback.get(), builtIn);
  return type < 0 ? builtIn : E_MATERIAL_TYPE(type);
}

}  // namespace

MaterialManager::MaterialManager(irr::IrrlichtDevice* device)
    : materials{{"Solid", irr::video::EMT_SOLID},
                {"VertexAlpha", irr::video::EMT_TRANSPARENT_VERTEX_ALPHA},
                {"TextureAlpha", irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL},
                {"Alpha", createAlphaMaterial(device->getVideoDriver())},
                {"AlphaRef", irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL_REF},
                {"Aircraft", irr::video::EMT_SOLID},
                {"Terrain", irr::video::EMT_SOLID},
                {"Terrain2D", irr::video::EMT_SOLID},
                {"Terrain2DForRasterChart", irr::video::EMT_SOLID},
                {"VertexAndTextureColor", irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL}} {}

E_MATERIAL_TYPE MaterialManager::getMaterialType(const std::string& name) const {
  const auto found = materials.find(name);
  return found == materials.end() ? irr::video::EMT_SOLID : found->second;
}
