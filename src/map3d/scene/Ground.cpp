#include "map3d/scene/Ground.h"

#include <cmath>
#include <numbers>

#include "core/math/Geodesy.h"
#include "gui/EngineHelpers.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/scene/Camera.h"
#include "materials/MaterialManager.h"
#include "materials/OGLES2TerrainCB.h"
#include "planning/IPlanningContext.h"
#include "symbols/IMap3D.h"
#include "terrain/TerrainManager.h"

Ground::Ground(IPlanningContext& context)
    : driver(*context.getIrrlichtDevice()->getVideoDriver()),
      shader(context.getMaterialManager().getTerrainCallback()) {
  material.MaterialType = context.getMaterialManager().getMaterialType("Terrain");
  material.Lighting = false;
  material.setTexture(0, getPictureTexture(context, "media/terrainGradient.png"));
  material.setTexture(1, getPictureTexture(context, "media/detailmap3.jpg"));
  material.TextureLayer[0].TextureWrapU = irr::video::ETC_CLAMP_TO_EDGE;
}

void Ground::render(const TerrainManager& terrain, const FlightSnapshot& flight, const Camera& camera) {
  const TerrainMesh &near = terrain.getActiveMesh(), &wide = terrain.getActiveWideMesh();
  setColours(near, wide, flight);

  // Its triangles come from far to near, and all else lies before it: so it needs no depth.
  irr::video::SMaterial backdrop = material;
  backdrop.ZBuffer = irr::video::ECFN_DISABLED;
  backdrop.ZWriteEnable = irr::video::EZW_OFF;
  camera.apply(driver, 10, 20 * IMap3D::elementRange);
  draw(wide, flight, backdrop);
  camera.apply(driver, 1, 2 * IMap3D::elementRange);
  draw(near, flight, material);
}

void Ground::setColours(const TerrainMesh& near, const TerrainMesh& wide, const FlightSnapshot& flight) {
  constexpr double taxiingKnots = 15;
  constexpr double secondsForATurn = 40;  // the light goes round, so that no slope stays in the shade
  const double angle = 2 * std::numbers::pi * getSecs() / secondsForATurn;
  const TerrainMesh& far = wide.isUndefined ? near : wide;
  shader.setLightDirection({float(std::cos(angle)), -1, float(std::sin(angle))});
  shader.setHeightLimits(std::min(near.lowest, far.lowest), near.average, std::max(near.highest, far.highest),
                         float(*flight.altitude));
  shader.setWarningColorsEnabled(!flight.groundSpeed || *flight.groundSpeed > taxiingKnots);
}

void Ground::draw(const TerrainMesh& mesh, const FlightSnapshot& flight, const irr::video::SMaterial& look) {
  if (mesh.isUndefined) return;
  driver.setTransform(irr::video::ETS_WORLD, irr::core::matrix4().setTranslation(
                                                 ChartPosition2Vector3df(*flight.position, mesh.centre, 0)));
  driver.setMaterial(look);
  // With depth the nearest come first, so that what they hide isn't shaded.
  triangles.draw(driver, *mesh.buffer,
                 look.ZWriteEnable ? TrianglesInSight::REVERSED : TrianglesInSight::AS_LISTED);
}
