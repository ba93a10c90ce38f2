/*
 * Borrows one texture per tile from the panel manager's shared render targets and shows them as
 * one picture under the map's present view. `restart` must come before `drawInto` and `draw`,
 * since it clears the textures and sets the layout's position. Drawing into a tile can be spread
 * over several frames, as only `restart` clears.
 */
#include "map2d/cycle/TileMosaic.h"

#include "core/Logger.h"
#include "map2d/MapFrame.h"
#include "map2d/view/TurnedDrawing.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"

using irr::video::SColor;

TileMosaic::TileMosaic(IPlanningContext& context, const MosaicLayout& layout)
    : context(context),
      driver(context.getIrrlichtDevice()->getVideoDriver()),
      lender(context.getPanelManager().getRenderTargets()),
      page(context.getPanelManager().getCurrentPage()),
      layout(layout) {
  writeLog("rttSize: " + std::to_string(layout.getTileSize()) + "\n");
  while (!isComplete()) {
    irr::video::ITexture* tile = lender.requestTexture(this, page, layout.getTileSize());
    // The textures obtained so far stay in `tiles`, so that the destructor returns just these, for
    // the same page.
    if (!tile) break;
    tiles.push_back(tile);
  }
}

TileMosaic::~TileMosaic() {
  for (irr::video::ITexture* tile : tiles) lender.removeRequest(tile, this, page);
}

void TileMosaic::restart(const MapFrame& frame) {
  layout.centreOn(frame.view.getProjection());
  for (irr::video::ITexture* tile : tiles)
    driver->setRenderTarget(tile, true, false, frame.style.emptyTileColor);
}

void TileMosaic::drawInto(int tile) { engine::setRenderTarget(driver, tiles[tile], false, 0); }

void TileMosaic::draw(const MapFrame& frame) {
  Drawer2D& drawer = *context.getDrawer();
  const MapProjection& view = frame.view.getProjection();
  // Lines stay sharp when each pixel of a tile is drawn as one pixel of the screen.
  const bool isAsDrawn = frame.view.getMode() != MapView::TRACK_UP &&
                         view.longitudePerPixel == layout.getWhole().longitudePerPixel &&
                         view.latitudePerPixel == layout.getWhole().latitudePerPixel;
  const TurnedDrawing turned(drawer, frame.view);
  drawer.setColor(SColor(frame.alpha, 255, 255, 255));
  // Filtering would blur an unscaled picture, but a scaled or turned one needs it.
  drawer.setFiltering(!isAsDrawn, false, 0);
  drawer.setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);
  drawer.setMirroring(false, lender.areTexturesUpsideDown());
  for (int tile = 0; tile < layout.getTileCount(); ++tile) {
    const irr::core::rectf place = layout.getPlace(tile, view);
    const irr::core::vector2df corner = place.UpperLeftCorner;
    // Unscaled tiles are a whole number of pixels wide, so rounding moves all corners alike and
    // leaves no gaps between them.
    drawer.draw(tiles[tile], isAsDrawn ? toFloatPixel(roundToPixel(corner)) : corner, place.getSize(), 0,
                {0, 0});
  }
  // The drawer is shared, so its settings are put back for whatever is drawn next.
  drawer.setTextureCoordinates();
  drawer.setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
  drawer.setFiltering(true, true, 0);
  drawer.setColor(0xFFFFFFFF);
}
