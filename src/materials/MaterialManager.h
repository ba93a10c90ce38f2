#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"
#include "materials/OGLES2TerrainCB.h"
#include "materials/OGLTerrain2DCB.h"

// The program's materials by name. Who draws asks here, and never needs to know what the driver can do.
class MaterialManager {
 public:
  explicit MaterialManager(irr::IrrlichtDevice* device);

  // EMT_SOLID for an unknown name.
  irr::video::E_MATERIAL_TYPE getMaterialType(const std::string& name) const;
  // Those of "Terrain2D", which "OpaqueTerrain2D" shares, and of "Terrain2DForRasterChart".
  OGLTerrain2DCB& getTerrain2DCallback() const { return *terrain2D; }
  OGLTerrain2DCB& getRasterTerrain2DCallback() const { return *rasterTerrain2D; }
  // That of "Terrain".
  OGLES2TerrainCB& getTerrainCallback() const { return *terrain; }

 private:
  engine::Ref<OGLES2TerrainCB> terrain = engine::adopt(new OGLES2TerrainCB);
  engine::Ref<OGLTerrain2DCB> terrain2D = engine::adopt(new OGLTerrain2DCB);
  engine::Ref<OGLTerrain2DCB> rasterTerrain2D = engine::adopt(new OGLTerrain2DCB);
  std::map<std::string, irr::video::E_MATERIAL_TYPE> materials;
};
