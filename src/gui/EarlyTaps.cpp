/*
 * Judges taps by the time and place of the latest change on the screen. News sent by `tell` comes
 * back through the event receiver to takeNews, which remembers the press before it, and
 * OnFrameShown then lets the news age. isSecondTap follows the finger and changes this state, so
 * it has to see the presses and releases in their order, while isHasty only reads.
 */
#include "gui/EarlyTaps.h"

#include <utility>

#include "core/time/Timing.h"
#include "gui/EventChecks.h"
#include "gui/ScreenParameters.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/input/FocusedEditBox.h"
#include "gui/skin/Skin.h"

using irr::gui::IGUIElement;

static constexpr irr::s32 sign = 0x546170;  // in the user events of `tell`

void EarlyTaps::tell(irr::gui::IGUIEnvironment* gui, News news) {
  irr::SEvent event{};
  event.EventType = irr::EET_USER_EVENT;
  event.UserEvent = {sign, news};
  gui->getRootGUIElement()->OnEvent(event);
}

bool EarlyTaps::takeNews(const irr::SEvent& event) {
  if (event.EventType != irr::EET_USER_EVENT || event.UserEvent.UserData1 != sign) return false;
  // Further news of the same kind starts the time anew. UserData2 is the index here, so it must be
  // a value of News.
  changes[event.UserEvent.UserData2] = {true, std::nullopt};
  // A finger that is still down has pressed what was there before, so the click it causes later
  // must not count.
  isPressOld = isDown;
  opener = latestPress;
  return true;
}

// The events that come next may be as old as the frame before. So a page stays new until that one was late
// enough, however slow the frames are.
void EarlyTaps::OnFrameShown() {
  constexpr double timeToSeeIt[] = {0.5, 0.25};
  const double now = getSecs();
  for (const News news : {PAGE, PART}) {
    Change& change = changes[news];
    if (!change.firstFrame) change.firstFrame = now;
    // latestFrame is still the time of the frame before. With frames at 10.0, 10.3, 10.6 and 10.9
    // seconds, a page stops being new at 10.9, because only then 10.6 is compared with 10.0.
    if (latestFrame - *change.firstFrame >= timeToSeeIt[news]) change.isNew = false;
  }
  latestFrame = now;
}

static bool isPress(const irr::SEvent& event) {
  return event.EventType == irr::EET_MOUSE_INPUT_EVENT &&
         event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN;
}

bool EarlyTaps::isSecondTap(const irr::SEvent& event) {
  if (isClick(event)) return isPressOld;
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return false;
  if (!isPress(event)) {
    const bool isLifted = event.MouseInput.Event == irr::EMIE_LMOUSE_LEFT_UP;
    if (isLifted) isDown = false;
    // The moves and the release share the fate of their press, so that no element gets half a tap.
    return isLifted ? std::exchange(isHeldBack, false) : isHeldBack;
  }
  const irr::core::vector2di place(event.MouseInput.X, event.MouseInput.Y);
  const int buttonHeight =
      calculateScreenDependentParams(device->getVideoDriver()->getScreenSize()).recommendedButtonHeight;
  const bool isNew = changes[PAGE].isNew || changes[PART].isNew;
  // With buttons 80 pixels high, a press 80 pixels from the opener is held back, and one at 81
  // isn't.
  isHeldBack = isNew && opener && place.getDistanceFrom(*opener) <= buttonHeight;
  isDown = true;
  isPressOld = false;
  // A press that is held back opens nothing, so it mustn't become the next opener.
  if (!isHeldBack) latestPress = place;
  return isHeldBack;
}

static bool isInside(const IGUIElement* element, irr::gui::EGUI_ELEMENT_TYPE type) {
  while (element && element->getType() != type) element = element->getParent();
  return element != nullptr;
}

// Buttons that only lead on are grey.
static bool isColoured(const IGUIElement* button, const irr::gui::IGUISkin* guiSkin) {
  const auto* skin = dynamic_cast<const Skin*>(guiSkin);
  // A negative ID becomes a huge number here, which the range check then rejects.
  const auto style = unsigned(button->getID());
  if (!skin || style >= skin->getButtonStyleCount() || !skin->getButtonStyle(style).colours) return false;
  const irr::video::SColor colour = skin->getButtonStyle(style).colours->front();
  return colour.getRed() != colour.getGreen() || colour.getGreen() != colour.getBlue();
}

static bool decides(const IGUIElement* element, const irr::gui::IGUISkin* skin) {
  while (element && element->getType() != irr::gui::EGUIET_BUTTON) {
    // Such a tile counts wherever it stands, but a plain button only in a message box, or when
    // coloured in a window.
    if (dynamic_cast<const BeautifulGUIButton*>(element)) return true;
    element = element->getParent();
  }
  return isInside(element, irr::gui::EGUIET_MESSAGE_BOX) ||
         (isInside(element, irr::gui::EGUIET_WINDOW) && isColoured(element, skin));
}

bool EarlyTaps::isHasty(const irr::SEvent& event) const {
  if (!changes[PAGE].isNew) return false;
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  if (event.EventType == irr::EET_KEY_INPUT_EVENT) return event.KeyInput.PressedDown && !focusedEditBox(gui);
  return isPress(event) &&
         decides(gui->getRootGUIElement()->getElementFromPoint({event.MouseInput.X, event.MouseInput.Y}),
                 gui->getSkin());
}
