#include "map2d/layers/TerrainLayer.h"

#include <cmath>
#include <cstdint>
#include <numbers>

#include "chart/IChart.h"
#include "gui/EngineHelpers.h"
#include "map2d/MapFrame.h"
#include "map2d/view/TurnedDrawing.h"
#include "materials/MaterialManager.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "terrain/TerrainManager.h"

using irr::core::rectf;
using irr::core::vector2df;

TerrainLayer::TerrainLayer(IPlanningContext& context)
    : context(context), driver(context.getIrrlichtDevice()->getVideoDriver()) {
  set2DMaterialParams(quad.Material, irr::video::ETC_CLAMP, irr::video::ETC_CLAMP, irr::video::EMT_SOLID);
  for (irr::video::SMaterialLayer& layer : quad.Material.TextureLayer)
    layer.BilinearFilter = layer.TrilinearFilter = false;
  quad.Material.setTexture(1, getPictureTexture(context, "media/terrainGradient.png"));
  for (const irr::u16 corner : {0, 2, 1, 1, 2, 3}) quad.Indices.push_back(corner);
}

TerrainLayer::~TerrainLayer() {
  if (TerrainManager* terrain = getTerrain()) terrain->deleteTerrainImageRequestsFromCaller(this);
  removeGround();
}

TerrainManager* TerrainLayer::getTerrain() const {
  IChart* chart = context.getChart();
  return chart ? chart->getTerrainManager() : nullptr;
}

// The answer takes a second: so the question is asked while there is still ground to go on with.
static bool willLast(const MapProjection& asked, const MapProjection& needed) {
  const vector2df moved = asked.toPixel(needed.centre) - asked.toPixel(asked.centre);
  const int spare = asked.margin - needed.margin;
  return asked.size == needed.size && asked.latitudePerPixel == needed.latitudePerPixel &&
         std::abs(moved.X) <= spare && std::abs(moved.Y) <= spare;
}

void TerrainLayer::update(const MapView& view) {
  const MapProjection needed = view.getProjectionForAnyHeading();
  TerrainManager* terrain = getTerrain();
  if (!terrain || (asked && willLast(*asked, needed))) return;
  if (!image) {
    const irr::u32 side = 256 << context.getPanelManager().getTerrainDetailLevel();
    image = engine::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {side, side}));
  }
  asked = needed;
  asked->margin *= 2;
  const ChartRectangle bounds = asked->getBoundsWithMargin();
  terrain->requestTerrainImage(this, bounds.northWest, bounds.southEast, image.get());
}

void TerrainLayer::OnTerrainImageResult(const ChartPosition& northWest, const ChartPosition& southEast,
                                        irr::video::IImage* filled, bool allUndefined, float lowest,
                                        float average, float highest) {
  removeGround();
  if (allUndefined) return;
  const bool mipMaps = driver->getTextureCreationFlag(irr::video::ETCF_CREATE_MIP_MAPS);
  driver->setTextureCreationFlag(irr::video::ETCF_CREATE_MIP_MAPS, false);
  const std::string name = "terrain of " + std::to_string(std::uintptr_t(this));
  if (irr::video::ITexture* texture = driver->addTexture(name.c_str(), filled))
    ground = Ground{texture, {northWest, southEast}, lowest, average, highest};
  driver->setTextureCreationFlag(irr::video::ETCF_CREATE_MIP_MAPS, mipMaps);
}

void TerrainLayer::removeGround() {
  if (ground) driver->removeTexture(ground->texture);
  ground.reset();
}

bool TerrainLayer::hidesPanel(const MapView& view) const {
  if (!ground) return false;
  const rectf place = view.getProjection().toPixels(ground->place), shown = view.getShownPixels();
  return place.isPointInside(shown.UpperLeftCorner) && place.isPointInside(shown.LowerRightCorner);
}

void TerrainLayer::draw(const MapFrame& frame, bool isOverRaster) {
  if (!ground) return;
  const MaterialManager& materials = context.getMaterialManager();
  quad.Material.MaterialType =
      materials.getMaterialType(isOverRaster ? "Terrain2DForRasterChart" : "Terrain2D");
  if (quad.Material.MaterialType == irr::video::EMT_SOLID)
    return;  // without the shader, heights are no picture
  quad.Material.setTexture(0, ground->texture);
  prepareShader(isOverRaster ? materials.getRasterTerrain2DCallback() : materials.getTerrain2DCallback(),
                frame);

  const rectf place = frame.view.getProjection().toPixels(ground->place);
  quad.Vertices.set_used(0);
  for (const vector2df& corner : {vector2df(0, 0), vector2df(1, 0), vector2df(0, 1), vector2df(1, 1)}) {
    const vector2df pixel = place.UpperLeftCorner + corner * vector2df(place.getSize());
    quad.Vertices.push_back(flatVertex(pixel.X, pixel.Y, 0xFFFFFFFF, corner));
  }
  const TurnedDrawing turned(*context.getDrawer(), frame.view);
  context.getDrawer()->draw2DMeshBuffer(&quad);
}

// On the ground everything around would be red. Without an altitude nobody knows what is.
static bool areWarningsShown(const SensorManager& sensors, const MapConditions& map) {
  constexpr double fastestTaxiKnots = 15;
  const auto* speed = sensors.getData<GroundSpeed_Data>(ISensorData::GROUND_SPEED);
  return map.altitudeMetres && (!speed || speed->groundSpeed > fastestTaxiKnots);
}

void TerrainLayer::prepareShader(OGLTerrain2DCB& shader, const MapFrame& frame) const {
  shader.setAlpha(frame.alpha / 255.0f, 1);
  shader.setAmbientLight(frame.style.ambientLight, frame.style.ambientLightOfWarnings);
  shader.setWaterColor(frame.style.waterColor);
  shader.setMinColor(frame.style.minColor);
  shader.setHeightLimits(ground->lowest, ground->average, ground->highest,
                         frame.conditions.altitudeMetres.value_or(0));
  shader.setWarningColorsEnabled(areWarningsShown(context.getSensorManager(), frame.conditions));
  // The light goes round, so that no slope stays hidden in its shadow.
  constexpr double secondsPerRound = 40;
  const double angle = 2 * std::numbers::pi * frame.now / secondsPerRound;
  shader.setLightDirection(irr::core::vector3df(std::cos(angle), -1, std::sin(angle)));
}
