/*
 * Draws the near and the wide terrain mesh with one material and one shader. The shader's values
 * are set once, before the first mesh, so that a height has the same colour in both. Then each
 * mesh is drawn in its own camera layer, which lets the near one hide the wide one where they
 * overlap. The camera has to be applied before each draw, because the choice of triangles reads
 * the driver's transforms.
 */
#include "map3d/scene/Ground.h"

#include <algorithm>

#include "core/math/Geodesy.h"
#include "engine/SoftwareRenderer.h"
#include "gui/EngineHelpers.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/scene/Camera.h"
#include "materials/MaterialManager.h"
#include "materials/Terrain3DCallback.h"
#include "planning/IPlanningContext.h"
#include "terrain/TerrainManager.h"

Ground::Ground(IPlanningContext& context)
    : driver(*context.getIrrlichtDevice()->getVideoDriver()),
      shader(context.getMaterialManager().getTerrainCallback()) {
  material.MaterialType = context.getMaterialManager().getMaterialType("Terrain");
  material.Lighting = false;
  material.setTexture(0, getPictureTexture(context, "media/terrainGradient.png"));
  material.setTexture(1, getPictureTexture(context, "media/detailmap3.jpg"));
  // A coordinate outside 0 to 1 takes the colour at the gradient's end instead of starting again
  // at the other one.
  material.TextureLayer[0].TextureWrapU = irr::video::ETC_CLAMP_TO_EDGE;
  // Without a graphics card, smoothing the edges of so many small triangles takes a third of the frame.
  if (engine::isSoftwareRenderer(driver)) material.AntiAliasing = irr::video::EAAM_OFF;
}

void Ground::render(const TerrainManager& terrain, const FlightSnapshot& flight, const Camera& camera) {
  const TerrainMesh &near = terrain.getActiveMesh(), &wide = terrain.getActiveWideMesh();
  setColours(near, wide, flight);

  camera.apply(driver, Camera::SURROUNDINGS);
  draw(near, flight);
  camera.apply(driver, Camera::FAR_LAND);
  draw(wide, flight);
}

void Ground::setColours(const TerrainMesh& near, const TerrainMesh& wide, const FlightSnapshot& flight) {
  // An undefined wide mesh must not affect the limits, so the near one stands in for it. If near
  // reaches from 200 to 900 and wide from 0 to 2500, the limits are 0 and 2500.
  const TerrainMesh& far = wide.isUndefined ? near : wide;
  shader.setLight(getSecs());
  shader.setHeightLimits(std::min(near.lowest, far.lowest), near.average, std::max(near.highest, far.highest),
                         float(*flight.altitudeMetres));
  shader.setWarningColorsEnabled(!flight.isTaxiing);
}

void Ground::draw(const TerrainMesh& mesh, const FlightSnapshot& flight) {
  // Either mesh may be undefined, and the other is still drawn.
  if (mesh.isUndefined) return;
  driver.setTransform(irr::video::ETS_WORLD, irr::core::matrix4().setTranslation(
                                                 toLocalFrameFloat(*flight.position, mesh.centre, 0)));
  driver.setMaterial(material);
  triangles.draw(driver, *mesh.buffer);
}
