/*
 * Shows an attitude indicator and a compass above everything else and lets a tap move both. The
 * setters record what is wanted and then call listenWhileShown(), which registers or removes the
 * event receiver to match. Drawing and hit testing both take their rectangles from getPlace(), so
 * a tap counts exactly where a dial is drawn. OnEvent() flips only `isMovedAway`; the next
 * render() then draws the dials at the other place.
 */
#include "panels/manager/InstrumentOverlays.h"

#include <algorithm>

#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"
#include "panels/dials/AttitudeIndicator.h"
#include "panels/dials/Compass.h"

using irr::core::recti;
using irr::core::vector2di;

InstrumentOverlays::~InstrumentOverlays() {
  // The event receiver holds a plain pointer to this object, so it must not outlast it.
  if (isListening) context->getEventReceiver()->removeSubEventReceiver(this);
}

void InstrumentOverlays::setAttitudeIndicatorOverlay(bool enabled, const recti* place) {
  set(attitude, enabled, place);
}

void InstrumentOverlays::setCompassOverlay(bool enabled, const recti* place) { set(compass, enabled, place); }

void InstrumentOverlays::set(Overlay& overlay, bool enabled, const recti* place) {
  overlay.isEnabled = enabled;
  if (place) overlay.place = *place;
  listenWhileShown();
}

void InstrumentOverlays::setManualVisible(bool visible) {
  isManualVisible = visible;
  listenWhileShown();
}

void InstrumentOverlays::OnScreenChanged() {
  // Passing no rectangle below keeps the stored places. While the manual is visible, both overlays
  // stay shown even so.
  isMovedAway = false;
  set(attitude, false, nullptr);
  set(compass, false, nullptr);
}

// ---- drawing ----

void InstrumentOverlays::render() {
  render<Compass>(compass);
  render<AttitudeIndicator>(attitude);
}

template <class Dial>
void InstrumentOverlays::render(Overlay& overlay) {
  if (!isShown(overlay)) return;
  // The dial is built once and then kept while hidden, so it keeps the skin colours of its first
  // appearance.
  if (!overlay.dial) {
    const Skin& skin = context->getSkin();
    const irr::video::SColor outline = skin.getColor(irr::gui::EGDC_BUTTON_TEXT);
    auto dial = std::make_unique<Dial>(context);
    dial->setStyle(skin.getColor(irr::gui::EGDC_3D_HIGH_LIGHT), &outline);
    overlay.dial = std::move(dial);
  }
  overlay.dial->render(getPlace(overlay));
}

// One of several equal squares side by side. They are counted from the right, where the first has the given
// corner.
static recti getSquare(int position, const vector2di& upperRightCorner, int side) {
  const int right = upperRightCorner.X - position * side, top = upperRightCorner.Y;
  return {right - side, top, right, top + side};
}

recti InstrumentOverlays::getPlace(const Overlay& overlay) const {
  const ScreenParameters& screen = context->getScreen();
  const int buttonHeight = screen.recommendedButtonHeight;
  // The corner wins over the manual's places and the dialog's. With a button height of 40 the side
  // is 70, so on a screen of 800 x 480 position 0 covers x 730 to 800 and position 1 covers 660 to
  // 730, both from y 410 to 480.
  if (isMovedAway) {
    const int side = buttonHeight * 7 / 4;
    return getSquare(overlay.position, {screen.screenWidth, screen.screenHeight - side}, side);
  }
  if (!isManualVisible) return overlay.place;
  constexpr int margin = 15;
  return getSquare(overlay.position, {screen.screenWidth - margin, buttonHeight + margin},
                   screen.screenWidth / 6);
}

std::vector<recti> InstrumentOverlays::listPlaces() const {
  std::vector<recti> places;
  for (const Overlay* overlay : {&attitude, &compass})
    if (isShown(*overlay)) places.push_back(getPlace(*overlay));
  return places;
}

// ---- taps ----

bool InstrumentOverlays::isHit(const vector2di& point) const {
  return std::ranges::any_of(listPlaces(), [&](const recti& place) { return place.isPointInside(point); });
}

// Listens only while an overlay is shown. So receivers that were there before, such as the on-screen
// keyboard, get events first: they lie above the overlays.
void InstrumentOverlays::listenWhileShown() {
  const bool isNeeded = isShown(attitude) || isShown(compass);
  if (isNeeded == isListening) return;
  isListening = isNeeded;
  // Forgets a press from before the change, so that a later release can't complete it as a tap.
  isPressed = false;
  if (isNeeded)
    context->getEventReceiver()->addSubEventReceiver(this);
  else
    context->getEventReceiver()->removeSubEventReceiver(this);
}

// Takes the whole gesture, so that nothing reacts that lies hidden below the overlay.
bool InstrumentOverlays::OnEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return false;
  const irr::SEvent::SMouseInput& mouse = event.MouseInput;
  const bool isOnOverlay = isHit({mouse.X, mouse.Y});
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) isPressed = isOnOverlay;
  // Remembered before the release clears `isPressed`, so that the release is taken as well.
  const bool isTaken = isPressed;
  if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP) {
    // A release outside both overlays is still taken but moves nothing.
    if (isPressed && isOnOverlay) isMovedAway = !isMovedAway;
    isPressed = false;
  }
  return isTaken;
}
