/*
 * Places, draws and handles two buttons whose positions are worked out anew at each use, from the
 * panel, the mode and the text size. `press` remembers the button under the finger, and `release`
 * acts only if `find` gives the same one again. `find` and `draw` both leave out the lock in track
 * up, so it can't be hit while it is hidden.
 */
#include "map2d/gestures/CornerButtons.h"

#include <utility>

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map2d/MapDrawing.h"
#include "map2d/view/MapView.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;

CornerButtons::CornerButtons(IPanelContext& context, MapView& view)
    : context(context),
      view(view),
      dial(getPictureTexture(context, "media/compass_bg.png")),
      turningNeedle(getPictureTexture(context, "media/compass_needle.png")),
      northUpNeedle(getPictureTexture(context, "media/compass_needle2.png")),
      closedLock(getPictureTexture(context, "media/lockbutton_closed.png")),
      openLock(getPictureTexture(context, "media/lockbutton_open.png")) {}

int CornerButtons::getSide() const { return int(0.6 * context.getRecommendedButtonWidth()); }

bool CornerButtons::isWhereMessagesStand() const {
  // Messages concern the whole screen, so the panel's corner is added. On a screen 1000 wide with
  // buttons of 60, a panel starting at 500 gives 530, which is within 60 of the middle. One
  // starting at 0 gives 30, which isn't.
  const int middle = view.getPanel().UpperLeftCorner.X + getSide() / 2;
  return std::abs(middle - view.getScreenSize().Width / 2) < getSide();
}

// On a free map the buttons make room for the distance and the scale. The lock stands above the compass. If
// messages would cover it there, it stands beside the compass, since moving the messages up would hide the
// altitude on the neighbouring panel.
recti CornerButtons::getPlace(Button button) const {
  constexpr int gap = 5;
  const int side = getSide();
  // In a free map 600 high, with text 20 high and buttons of 60, the bottom is 600 - 45 = 555. The
  // compass then reaches from 495 to 555, and a lock above it from 435 to 495.
  const int bottom =
      view.getPanel().getHeight() - (view.isFree() ? 2 * measureText(context, L"O").Height + gap : 0);
  const recti compass(0, bottom - side, side, bottom);
  if (button == COMPASS) return compass;
  return compass + (isWhereMessagesStand() ? vector2di(side, 0) : vector2di(0, -side));
}

CornerButtons::Button CornerButtons::find(const vector2di& point) const {
  if (getPlace(COMPASS).isPointInside(point)) return COMPASS;
  return view.getMode() != MapView::TRACK_UP && getPlace(LOCK).isPointInside(point) ? LOCK : NONE;
}

bool CornerButtons::press(const vector2di& point) {
  pressed = find(point);
  return pressed != NONE;
}

void CornerButtons::release(const vector2di& point) {
  // The press is forgotten in any case, so a finger that slid off a button leaves nothing behind
  // for the next release.
  const Button button = std::exchange(pressed, NONE);
  if (button != find(point)) return;
  if (button == COMPASS)
    view.setMode(view.getMode() == MapView::TRACK_UP ? MapView::NORTH_UP : MapView::TRACK_UP);
  if (button == LOCK) toggleLock();
}

void CornerButtons::toggleLock() {
  PanelManager& panels = context.getPanelManager();
  // This is the new state, the opposite of the present one, and the message below reports it.
  const bool isLocked = !panels.isAccidentalChangeLocked();
  panels.setAccidentalChangeLock(isLocked);
  constexpr int milliseconds = 1000;
  context.getMessages().setMessage(
      this, isLocked ? L"Leg/Procedure dragging disabled" : L"Leg/Procedure dragging enabled",
      IMessages::MC_GREY, milliseconds);
}

void CornerButtons::draw() {
  drawCompass();
  irr::video::ITexture* lock = context.getPanelManager().isAccidentalChangeLocked() ? closedLock : openLock;
  if (lock && view.getMode() != MapView::TRACK_UP) context.getDrawer()->draw(lock, getPlace(LOCK));
}

void CornerButtons::drawCompass() {
  // The messages need the place on the screen, while the drawer gets it relative to the panel. It
  // is reported even if a picture is missing and nothing is drawn.
  const recti place = getPlace(COMPASS), onScreen = place + view.getPanel().UpperLeftCorner;
  context.getPanelManager().getMessages().keepInSight(onScreen, PlacesInSight::USEFUL);
  irr::video::ITexture* needle = view.getMode() == MapView::TRACK_UP ? turningNeedle : northUpNeedle;
  if (!dial || !needle) return;
  // The needle's pivot as a share of the picture's side. It serves both as the place on the dial
  // and as the point the needle turns about. With a side of 64 it lies 30.5 pixels from the
  // corner.
  const vector2df hub(61 / 128.0f), size(place.getWidth());
  context.getDrawer()->draw(dial, place);
  // The needle points to the map's north.
  context.getDrawer()->draw(needle, toFloatPixel(place.UpperLeftCorner) + hub * size, size,
                            view.getTopTrack(), hub);
}
