/*
 * Draws the ground from textures of heights, which a shader colours. update() requests a coarse
 * and a fine image. draw() lays down the fine one and, if that doesn't cover the view, fills in
 * around it from the coarse one. prepareShader() must run before the parts are drawn, and all
 * parts go through one reused quad. getCover() judges the same images without drawing.
 */
#include "map2d/layers/TerrainLayer.h"

#include <algorithm>
#include <array>
#include <optional>

#include "gui/EngineHelpers.h"
#include "map2d/MapFrame.h"
#include "map2d/view/TurnedDrawing.h"
#include "materials/MaterialManager.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"
#include "terrain/OwnTaxiing.h"

using irr::core::rectf;
using irr::core::vector2df;

// Level 0 gives 256, level 2 gives 1024. The coarse image has half this side and so a quarter of
// the texels. The level is read only when the layer is constructed.
static irr::u32 getFineSide(IPlanningContext& context) {
  return 256 << context.getPanelManager().getTerrainDetailLevel();
}

TerrainLayer::TerrainLayer(IPlanningContext& context, const MapView& view)
    : context(context),
      coarse(context, getFineSide(context) / 2, view.getScreenScale()),
      fine(context, getFineSide(context), 2 * view.getProjection().margin) {
  set2DMaterialParams(quad.Material, irr::video::ETC_CLAMP, irr::video::ETC_CLAMP, irr::video::EMT_SOLID);
  // Without filters the shader reads the stored texels rather than mixtures of neighbours.
  for (irr::video::SMaterialLayer& layer : quad.Material.TextureLayer)
    layer.BilinearFilter = layer.TrilinearFilter = false;
  quad.Material.setTexture(1, getPictureTexture(context, "media/terrainGradient.png"));
  // Two triangles over the corners in the order in which drawPart() adds them: upper left, upper
  // right, lower left, lower right.
  for (const irr::u16 corner : {0, 2, 1, 1, 2, 3}) quad.Indices.push_back(corner);
}

void TerrainLayer::invalidate() {
  coarse.invalidate();
  fine.invalidate();
}

// The coarse heights are requested first: they take a quarter of the time, and must not wait for fine ones
// that are already out of view.
void TerrainLayer::update(const MapView& view) {
  coarse.update(view);
  if (!coarse.isAwaited() && view.getMode() != MapView::PANNING) fine.update(view);
}

// Null both before an answer has come and for an answer without a texture.
static const GroundImage::Answer* getGround(const GroundImage& image) {
  return image.getAnswer() && image.getAnswer()->texture ? &*image.getAnswer() : nullptr;
}

// Until the first position is known, missing terrain counts as awaited: the aircraft is probably somewhere
// else.
TerrainLayer::Cover TerrainLayer::getCover(const MapView& view) const {
  const GroundImage& shown = fine.covers(view) ? fine : coarse;
  if (!shown.hasTerrain()) return NO_DATA;
  if (shown.covers(view) && getGround(shown)) return getGround(shown)->hasGaps ? NO_DATA : WHOLE;
  return shown.hasNoDataFor(view) && context.getSensorManager().getLastKnownPosition() ? NO_DATA : AWAITED;
}

// The parts of `whole` above, below, left and right of the hole. Some of them may be empty.
static std::array<rectf, 4> cutOut(const rectf& whole, const rectf& hole) {
  // A hole from (20, 30) to (60, 70) in a whole from (0, 0) to (100, 100) leaves full-width strips
  // above 30 and below 70, and between them the pieces left of 20 and right of 60. An empty hole
  // leaves no height for the side pieces, so the strips alone make up the whole.
  const auto [left, top] = whole.UpperLeftCorner;
  const auto [right, bottom] = whole.LowerRightCorner;
  const float holeTop = std::clamp(hole.UpperLeftCorner.Y, top, bottom);
  const float holeBottom = std::clamp(hole.LowerRightCorner.Y, top, bottom);
  return {rectf(left, top, right, holeTop), rectf(left, holeBottom, right, bottom),
          rectf(left, holeTop, std::min(hole.UpperLeftCorner.X, right), holeBottom),
          rectf(std::max(hole.LowerRightCorner.X, left), holeTop, right, holeBottom)};
}

void TerrainLayer::draw(const MapFrame& frame, bool isOverRaster) {
  const GroundImage::Answer* around = fine.covers(frame.view) ? nullptr : getGround(coarse);
  const GroundImage::Answer* near = getGround(fine);
  const MaterialManager& materials = context.getMaterialManager();
  // Blending a whole panel takes time, so it is switched off when the ground is opaque.
  const bool isOpaque = !isOverRaster && frame.alpha == 255;
  quad.Material.BlendOperation = isOpaque ? irr::video::EBO_NONE : irr::video::EBO_ADD;
  quad.Material.MaterialType = materials.getMaterialType(isOpaque       ? "OpaqueTerrain2D"
                                                         : isOverRaster ? "Terrain2DForRasterChart"
                                                                        : "Terrain2D");
  const bool hasShader = quad.Material.MaterialType != irr::video::EMT_SOLID;
  if (!hasShader || (!near && !around)) return;

  // One set of height limits serves both images, so that the colours don't change at the border
  // between them.
  prepareShader(isOverRaster ? materials.getRasterTerrain2DCallback() : materials.getTerrain2DCallback(),
                near ? *near : *around, frame);
  const MapProjection& projection = frame.view.getProjection();
  const TurnedDrawing turned(*context.getDrawer(), frame.view);
  const rectf hole = near ? projection.toPixels(near->place) : rectf();
  if (near) drawPart(near->texture, hole, hole);
  if (!around) return;
  const rectf place = projection.toPixels(around->place);
  // Overlapping pieces would be blended twice, so the coarse image is drawn only around the fine
  // one.
  for (const rectf& part : cutOut(place, hole)) drawPart(around->texture, place, part);
}

void TerrainLayer::drawPart(irr::video::ITexture* heights, const rectf& place, const rectf& part) {
  // cutOut() gives a negative width where the hole reaches beyond the side of the whole.
  if (part.getWidth() <= 0 || part.getHeight() <= 0) return;
  quad.Material.setTexture(0, heights);
  quad.Vertices.set_used(0);
  // Texture coordinates are measured within the whole place: where it is 200 pixels wide, a part
  // starting 50 pixels in begins at 0.25. So the parts keep the scale and position of the
  // undivided image.
  for (const float y : {part.UpperLeftCorner.Y, part.LowerRightCorner.Y})
    for (const float x : {part.UpperLeftCorner.X, part.LowerRightCorner.X})
      quad.Vertices.push_back(flatVertex(
          x, y, 0xFFFFFFFF, (vector2df(x, y) - place.UpperLeftCorner) / vector2df(place.getSize())));
  context.getDrawer()->draw2DMeshBuffer(&quad);
}

// No warning colours while the aircraft stands or taxies, since all ground nearby would be red, and none
// without an altitude.
static bool areWarningsShown(IPlanningContext& context, const MapConditions& map) {
  // An altitude of 0 counts as known, since only its presence is tested.
  return map.altitudeMetres && !isOwnAircraftTaxiing(context.getSensorManager(), context.getTerrainManager());
}

void TerrainLayer::prepareShader(Terrain2DCallback& shader, const GroundImage::Answer& heights,
                                 const MapFrame& frame) const {
  shader.setAlpha(frame.alpha / 255.0f, 1);
  shader.setAmbientLight(frame.style.ambientLight, frame.style.ambientLightOfWarnings);
  shader.setWaterColor(frame.style.waterColor);
  shader.setMinColor(frame.style.minColor);
  shader.setHeightLimits(heights.lowest, heights.average, heights.highest,
                         frame.conditions.altitudeMetres.value_or(0));
  shader.setWarningColorsEnabled(areWarningsShown(context, frame.conditions));
  shader.setLight(frame.now);
}
