/*
 * Draws one frame from back to front in importance: land and sky, then chart elements, gates and
 * labels, then traffic, and the own aircraft last. The steps share the driver, and each leaves
 * other transforms behind, so begin3D comes before each group of 3D drawing. At the end the lights
 * are removed and the 2D transforms reset, for whatever is drawn next.
 */
#include "map3d/scene/Scene.h"

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/Map3DSettings.h"
#include "map3d/controls/ViewPoint.h"
#include "map3d/scene/ChartScene.h"
#include "map3d/scene/RenderModel.h"
#include "map3d/scene/Traffic.h"
#include "panels/WarningLevelColour.h"
#include "planning/IPlanningContext.h"
#include "terrain/TerrainManager.h"

Scene::Scene(IPlanningContext& context, Canvas& canvas)
    : context(context),
      driver(*context.getIrrlichtDevice()->getVideoDriver()),
      canvas(canvas),
      sky(context),
      ground(context),
      gates(context),
      ownModel(loadModel(context, "plane")),
      trafficModel(loadModel(context, "traffic")) {}

void Scene::render(const FlightSnapshot& flight, const Camera& camera, const Map3DSettings& settings,
                   bool withOwnAircraft, FreeRoom& room) {
  driver.clearZBuffer();
  begin3D(camera);
  const TerrainManager* terrain = context.getTerrainManager();
  // The ground needs the position and the altitude, so it is skipped while the flight isn't
  // located. The sky needs neither.
  if (flight.isLocated() && terrain && settings.options.terrain) ground.render(*terrain, flight, camera);
  if (settings.useSkyBox) sky.render(driver, camera);
  if (flight.isLocated()) renderSurroundings(flight, camera, settings.options, room);
  if (withOwnAircraft) renderOwnAircraft(flight, camera);
  driver.deleteAllDynamicLights();
  context.getDrawer()->reset2DTransforms();
}

// Prepares the driver for 3D drawing. Drawer2D must know first that the driver's transforms are no longer its
// own.
void Scene::begin3D(const Camera& camera) {
  context.getDrawer()->reset2DTransforms();
  camera.apply(driver, Camera::SURROUNDINGS);
}

void Scene::renderSurroundings(const FlightSnapshot& flight, const Camera& camera, const Layers3D& layers,
                               FreeRoom& room) {
  // The ground and the sky leave the driver in their own layers. Without this call the elements
  // would get those depths and could vanish behind the near land.
  begin3D(camera);
  // Lives for this frame only, and so do the labels it collects.
  ChartScene elements(driver, flight, camera, layers);
  if (IChart* chart = context.getChart()) elements.renderMapElements(*chart, context.getRenderers());
  gates.render(flight);

  Traffic traffic(context, flight, camera);
  traffic.placeHeights(canvas, room);  // before the names, since heights matter more
  elements.renderLabels(canvas, room);

  driver.clearZBuffer();  // no hill hides an aircraft
  // The labels were drawn in 2D, so the camera has to be applied again.
  begin3D(camera);
  switchLightOn();
  traffic.renderModels(driver, trafficModel);
  // The symbols are 2D and come after the models, so that they lie on top.
  traffic.renderSymbols(canvas);
}

void Scene::renderOwnAircraft(const FlightSnapshot& flight, const Camera& camera) {
  if (!ownModel) return;
  // Makes the model modelSizeMetres wide, whatever units its mesh uses: a mesh 2 units wide is
  // scaled by half that number.
  const irr::core::vector3df scale(ViewPoint::modelSizeMetres / ownModel->getBoundingBox().getExtent().X);
  // The origin is at sea level below the aircraft, so only the height differs from zero.
  const irr::core::matrix4 place = placeModel({0, float(getEyeHeight(flight)), 0}, scale);
  begin3D(camera);
  switchLightOn();
  renderModel(driver, {.mesh = ownModel,
                       .transform = place * toEngineMatrix(getShownAttitude(flight)),
                       .tint = getWarningLevelColour(flight.warning, 0xFFFFFFFF)});
}

// The light comes from above and a little from the south-west, so that the two sides of a model differ.
void Scene::switchLightOn() {
  irr::video::SLight light;
  light.Type = irr::video::ELT_DIRECTIONAL;
  light.Direction = irr::core::vector3df(0.3f, -1, 0.5f).normalize();
  // OpenGL turns a light's direction by the transforms in force when the light is set. So the
  // camera must have been applied before, and no model's transform may be left.
  driver.setTransform(irr::video::ETS_WORLD, irr::core::IdentityMatrix);
  // This runs for the traffic and again for the own aircraft; a second light on top of the first
  // would make the latter too bright.
  driver.deleteAllDynamicLights();
  driver.addDynamicLight(light);
}
