#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"
#include "materials/Terrain2DCallback.h"
#include "materials/Terrain3DCallback.h"

// The program's materials by name. Where the driver can't run a material's shaders, the name gives a material
// of the engine's own.
class MaterialManager {
 public:
  explicit MaterialManager(irr::IrrlichtDevice* device);

  // An unknown name gives EMT_SOLID.
  irr::video::E_MATERIAL_TYPE getMaterialType(const std::string& name) const;
  // The callbacks that feed the shaders of the material "Terrain2D", which "OpaqueTerrain2D" shares, and of
  // "Terrain2DForRasterChart".
  Terrain2DCallback& getTerrain2DCallback() const { return *terrain2D; }
  Terrain2DCallback& getRasterTerrain2DCallback() const { return *rasterTerrain2D; }
  // The callback that feeds the shaders of the material "Terrain".
  Terrain3DCallback& getTerrainCallback() const { return *terrain; }

 private:
  engine::Ref<Terrain3DCallback> terrain = engine::adopt(new Terrain3DCallback);
  engine::Ref<Terrain2DCallback> terrain2D = engine::adopt(new Terrain2DCallback);
  engine::Ref<Terrain2DCallback> rasterTerrain2D = engine::adopt(new Terrain2DCallback);
  std::map<std::string, irr::video::E_MATERIAL_TYPE> materials;
};
