#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"
#include "materials/OGLES2TerrainCB.h"
#include "materials/OGLTerrain2DCB.h"

// The program's materials by name. Where the driver can't run a material's shaders, the name gives a material
// of the engine's own.
class MaterialManager {
 public:
  explicit MaterialManager(irr::IrrlichtDevice* device);

  // An unknown name gives EMT_SOLID.
  irr::video::E_MATERIAL_TYPE getMaterialType(const std::string& name) const;
  // The callbacks that feed the shaders of the material "Terrain2D", which "OpaqueTerrain2D" shares, and of
  // "Terrain2DForRasterChart".
  OGLTerrain2DCB& getTerrain2DCallback() const { return *terrain2D; }
  OGLTerrain2DCB& getRasterTerrain2DCallback() const { return *rasterTerrain2D; }
  // The callback that feeds the shaders of the material "Terrain".
  OGLES2TerrainCB& getTerrainCallback() const { return *terrain; }

 private:
  engine::Ref<OGLES2TerrainCB> terrain = engine::adopt(new OGLES2TerrainCB);
  engine::Ref<OGLTerrain2DCB> terrain2D = engine::adopt(new OGLTerrain2DCB);
  engine::Ref<OGLTerrain2DCB> rasterTerrain2D = engine::adopt(new OGLTerrain2DCB);
  std::map<std::string, irr::video::E_MATERIAL_TYPE> materials;
};
