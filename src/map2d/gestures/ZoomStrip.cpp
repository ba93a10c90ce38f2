/*
 * Turns a finger on the strip into a zoom. `press` stores the finger's height and the zoom in
 * `held`, `move` works out each new zoom from these two, and `release` adds a step if the finger
 * has hardly moved. The strip's place is worked out anew for each use, because other panels may
 * cover more or less of the edge.
 */
#include "map2d/gestures/ZoomStrip.h"

#include <algorithm>
#include <cmath>

#include "core/math/Rectangles.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapFrame.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"

using irr::core::recti;
using irr::core::vector2di;

ZoomStrip::ZoomStrip(IPanelContext& context, const IPanel& panel, MapView& view)
    : context(context),
      panel(panel),
      view(view),
      picture(getPictureTexture(context, "media/zoomwidget.png")),
      pressedPicture(getPictureTexture(context, "media/zoomwidgetpressed.png")),
      plus(getPictureTexture(context, "media/zoomIn.png")),
      minus(getPictureTexture(context, "media/zoomOut.png")) {}

recti ZoomStrip::getPlace() const {
  recti place = view.getPanel();
  place.UpperLeftCorner.X = place.LowerRightCorner.X - 3 * context.getRecommendedButtonWidth() / 4;
  int &top = place.UpperLeftCorner.Y, &bottom = place.LowerRightCorner.Y;
  // Both edges of the strip must be free, so the tighter limit counts: rows free from 40 at one
  // edge and from 60 at the other start the strip at 60.
  for (const int x : {place.UpperLeftCorner.X, place.LowerRightCorner.X}) {
    int freeTop = top, freeBottom = bottom;
    context.getPanelManager().getFreeRows(freeTop, freeBottom, &panel, x);
    top = std::max(top, freeTop);
    bottom = std::min(bottom, freeBottom);
  }
  return place - view.getPanel().UpperLeftCorner;
}

bool ZoomStrip::press(const vector2di& point) {
  if (getPlace().isPointInside(point)) held = Grip{point.Y, view.getZoom()};
  return isHeld();
}

void ZoomStrip::move(const vector2di& point) {
  constexpr double tapShare = 0.01, factorOverPanel = 7.5;
  const int up = held->y - point.Y;
  // Once the finger has strayed, coming back doesn't make it a tap again.
  held->isTap = held->isTap && std::abs(up) < tapShare * view.getScreenScale();
  if (held->isTap) return;
  // A push over the panel's whole height multiplies the zoom by 7.5, over half of it by about 2.7,
  // and a push down divides it likewise.
  const double zoom = held->zoom * std::pow(factorOverPanel, double(up) / view.getPanel().getHeight());
  view.setZoom(std::clamp(zoom, MapView::lowestZoom, MapView::highestZoom));
}

void ZoomStrip::release(const vector2di& point) {
  move(point);
  const recti place = getPlace();
  const int belowTop = point.Y - place.UpperLeftCorner.Y, aboveBottom = place.LowerRightCorner.Y - point.Y;
  // A tap counts within one strip's width of an end; in the middle of a long strip it does
  // nothing.
  if (held->isTap && std::min(belowTop, aboveBottom) <= place.getWidth())
    view.stepZoom(belowTop < aboveBottom);
  held.reset();
}

void ZoomStrip::draw(const MapFrame& frame) {
  const recti place = getPlace();
  if (place.getHeight() <= 0) return;
  context.getPanelManager().getMessages().keepInSight(place + view.getPanel().UpperLeftCorner,
                                                      PlacesInSight::USEFUL);
  constexpr float cornerShare = 0.25f;
  const float corner = std::min(place.getWidth() / 6, place.getHeight() / 2);
  context.getDrawer()->drawRectWithCorner(
      shrink(place, corner), cornerShare, corner, held ? pressedPicture : picture,
      held ? frame.style.zoomWidgetPressedColor : frame.style.zoomWidgetColor);
  // At most half the height, so that plus and minus don't overlap on a short strip.
  const float side = std::min(place.getWidth(), place.getHeight() / 2);
  const irr::core::vector2df middle = toFloatPixel(place.getCenter()),
                             toEnd(0, (place.getHeight() - side) / 2);
  drawSymbol(context, plus, middle - toEnd, side);
  drawSymbol(context, minus, middle + toEnd, side);
}
