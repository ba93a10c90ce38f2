/*
 * Keeps one texture of heights that is larger than the panel, and renews it through the terrain
 * manager. update() compares the view with `asked`, the last request, and asks again when that
 * won't do. The result arrives in OnTerrainImageResult(), which replaces `answer`; until then the
 * old answer stays in use, so the two can describe different areas.
 */
#include "map2d/layers/GroundImage.h"

#include <cmath>
#include <cstdint>

#include "chart/IChart.h"
#include "engine/WithoutMipMaps.h"
#include "map2d/view/MapView.h"
#include "panels/IPanelContext.h"
#include "terrain/TerrainManager.h"
#include "terrain/requests/TerrainImage.h"

GroundImage::GroundImage(IPanelContext& context, irr::u32 side, int reach)
    : context(context), driver(context.getIrrlichtDevice()->getVideoDriver()), side(side), reach(reach) {}

GroundImage::~GroundImage() {
  // The manager was given this object and a bare pointer to its image, so requests must be
  // cancelled before either goes.
  if (TerrainManager* terrain = getTerrain()) terrain->cancelTerrainImages(this);
  removeTexture();
}

TerrainManager* GroundImage::getTerrain() const {
  IChart* chart = context.getChart();
  return chart ? chart->getTerrainManager() : nullptr;
}

bool GroundImage::willLast(const MapProjection& needed) const {
  if (!asked || asked->size != needed.size || asked->latitudePerPixel != needed.latitudePerPixel)
    return false;
  // Both points are taken in the projection of the request, so the difference is purely the
  // movement. With a reach of 100 a new request follows once the view has moved more than 50
  // pixels along either axis, while up to 50 covered pixels remain.
  const irr::core::vector2df moved = asked->toPixel(needed.centre) - asked->toPixel(asked->centre);
  return std::abs(moved.X) <= reach / 2 && std::abs(moved.Y) <= reach / 2;
}

void GroundImage::update(const MapView& view) {
  const MapProjection needed = view.getProjectionForAnyHeading();
  TerrainManager* terrain = getTerrain();
  if (!terrain) return;
  if (!willLast(needed)) ask(*terrain, needed);
  terrain->hurryImages();
}

void GroundImage::ask(TerrainManager& terrain, const MapProjection& needed) {
  // One image serves all requests. Its size is fixed, so a wider area means coarser heights.
  if (!image) image = engine::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {side, side}));
  // Noted at once and not when the answer comes, or update() would repeat the request in each
  // frame.
  asked = needed;
  isAnswerDue = true;
  // TerrainManager takes the shorter way round the earth between the two corners, so the image must be
  // narrower than 180 degrees.
  constexpr double widestHalfDegrees = 89;
  // At 0.5 degrees per pixel the half width is at most 178 pixels, even if the panel and the reach
  // would need 300.
  const ChartRectangle bounds = needed.getAround(
      std::min(needed.size.Width / 2.0 + reach, widestHalfDegrees / needed.longitudePerPixel),
      needed.size.Height / 2.0 + reach);
  terrain.requestTerrainImage(this, bounds.northWest, bounds.southEast, image.get());
}

static bool hasUnknownGround(irr::video::IImage& image) {
  // The pixels may be read only until unlock(). Reading them as 32 bits fits the format in which
  // ask() creates the image.
  const auto* pixels = static_cast<const std::uint32_t*>(image.lock());
  const bool hasGaps = hasUnknownGround(std::span(pixels, image.getDimension().getArea()));
  image.unlock();
  return hasGaps;
}

void GroundImage::OnTerrainImageResult(const ChartPosition& northWest, const ChartPosition& southEast,
                                       irr::video::IImage* filled, bool allUndefined, float lowest,
                                       float average, float highest) {
  // Must come before `answer` is replaced, which holds the only pointer to the old texture.
  removeTexture();
  isAnswerDue = false;
  answer = Answer{nullptr, {northWest, southEast}, allUndefined, lowest, average, highest};
  // The answer is kept without a texture, so that hasNoDataFor() can tell known emptiness from
  // heights that haven't come yet.
  if (allUndefined) return;
  answer->hasGaps = hasUnknownGround(*filled);
  const engine::WithoutMipMaps plain(driver);
  answer->texture = driver->addTexture(("ground " + std::to_string(std::uintptr_t(this))).c_str(), filled);
}

// Leaves the pointer in `answer` as it is, so the caller must replace or drop the answer straight
// afterwards.
void GroundImage::removeTexture() {
  if (answer && answer->texture) driver->removeTexture(answer->texture);
}

bool GroundImage::covers(const MapView& view) const {
  // The area is converted with the present projection, so this holds after a zoom or turn too. It
  // can be true for an answer without a texture.
  return answer && view.isCoveredBy(view.getProjection().toPixels(answer->place));
}

bool GroundImage::hasNoDataFor(const MapView& view) const {
  const MapProjection& projection = view.getProjection();
  return answer && !answer->texture &&
         projection.toPixels(answer->place).isPointInside(projection.toPixel(projection.centre));
}
