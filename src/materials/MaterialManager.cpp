/*
 * Creates the shader materials once, when the manager is built, and then looks up their types by
 * name. Each terrain material is tied to a callback that the manager keeps, so callers change a
 * material's look through the callback and not through the type. "Terrain2D" and "OpaqueTerrain2D"
 * differ in blending but read the same callback, so a value set for one holds for the other too.
 */
#include "materials/MaterialManager.h"

#include "engine/Ref.h"

using irr::video::E_MATERIAL_TYPE;

namespace {

// Multiplies vertex colour and texture, alpha included: the engine's own see-through material ignores the
// vertices' alpha.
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
  // The driver announces the material before it asks for the constants, so the answer is kept for
  // OnSetConstants.
  void OnSetMaterial(const irr::video::SMaterial& material) override {
    hasTexture = material.getTexture(0) ? 1.0f : 0.0f;
  }
  void OnSetConstants(irr::video::IMaterialRendererServices* services, irr::s32) override {
    // With 0 the shader mixes in plain white, which leaves the vertex colour as it is. With 1 it
    // multiplies by the texture.
    services->setPixelShaderConstant("uHasTexture", &hasTexture, 1);
  }

 private:
  irr::f32 hasTexture = 0;
};

// The reference held here ends with the function. The terrain callbacks are members instead, since
// their values are changed later.
E_MATERIAL_TYPE createAlphaMaterial(irr::video::IVideoDriver* driver) {
  const auto callback = engine::Ref<AlphaCallback>::adopt(new AlphaCallback);
  return engine::createSeeThroughMaterial(driver, engine::pictureVertexProgram, alphaFragmentProgram,
                                          callback.get());
}

// Where the driver can't run the program, the material is a solid one.
E_MATERIAL_TYPE createTerrainMaterial(irr::IrrlichtDevice* device, const std::string& program,
                                      Terrain2DCallback& callback) {
  const E_MATERIAL_TYPE type = engine::createSeeThroughMaterial(
      device->getVideoDriver(), engine::pictureVertexProgram, program.c_str(), &callback);
  // The engine's alpha material coming back is taken to mean that there is no shader. A terrain
  // image has a part of the normal in its alpha, which that material would show as transparency.
  return type == irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL ? irr::video::EMT_SOLID : type;
}

E_MATERIAL_TYPE createOpaqueTerrainMaterial(irr::IrrlichtDevice* device, const char* vertexProgram,
                                            const std::string& fragmentProgram, GroundCallback& callback) {
  return engine::createSolidMaterial(device->getVideoDriver(), vertexProgram, fragmentProgram.c_str(),
                                     &callback);
}

}  // namespace

// Members are initialised in the order of their declaration, so the three callbacks, declared
// before the map, exist by the time they are passed on here. Moving the map above them would hand
// out references that aren't set yet.
MaterialManager::MaterialManager(irr::IrrlichtDevice* device)
    : materials{
          {"Solid", irr::video::EMT_SOLID},
          {"VertexAlpha", irr::video::EMT_TRANSPARENT_VERTEX_ALPHA},
          {"TextureAlpha", irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL},
          {"Alpha", createAlphaMaterial(device->getVideoDriver())},
          {"AlphaRef", irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL_REF},
          {"Aircraft", irr::video::EMT_SOLID},
          {"Terrain", createOpaqueTerrainMaterial(device, Terrain3DCallback::vertexProgram,
                                                  Terrain3DCallback::getFragmentProgram(), *terrain)},
          {"Terrain2D", createTerrainMaterial(device, Terrain2DCallback::getGroundProgram(), *terrain2D)},
          {"OpaqueTerrain2D", createOpaqueTerrainMaterial(device, engine::pictureVertexProgram,
                                                          Terrain2DCallback::getGroundProgram(), *terrain2D)},
          {"Terrain2DForRasterChart",
           createTerrainMaterial(device, Terrain2DCallback::getOverRasterProgram(), *rasterTerrain2D)},
          {"VertexAndTextureColor", irr::video::EMT_TRANSPARENT_ALPHA_CHANNEL}} {}

E_MATERIAL_TYPE MaterialManager::getMaterialType(const std::string& name) const {
  // A lookup with find adds no entry, and a misspelt name shows up only as a solid surface.
  const auto found = materials.find(name);
  return found == materials.end() ? irr::video::EMT_SOLID : found->second;
}
