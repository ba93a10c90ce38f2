/*
 * Shows a message in a coloured box that fades out and can be tapped away. setText() only prepares
 * several layouts of the text; refresh() makes the box visible and restarts the fade. draw() is
 * meant for every frame: it looks for a new place when the surroundings have changed, paints, and
 * lowers `alpha` for the next frame. The rectangle it found also serves processEvent() and is
 * registered with the event receiver until hide() takes it back.
 */
#include "panels/manager/MessageBanner.h"

#include <limits>
#include <utility>

#include "core/time/Timing.h"
#include "gui/EarlyTaps.h"
#include "gui/ICommonAppContext.h"
#include "gui/text/WordWrap.h"

using irr::core::recti;
using irr::core::vector2di;
using irr::video::SColor;

static constexpr int margin = 5, rightMargin = 10;  // round the text

static SColor getBackground(IMessages::MESSAGECOLOR level) {
  switch (level) {
    case IMessages::MC_GREY:
      return SColor(0xFFC8C8C8);
    case IMessages::MC_YELLOW:
      return SColor(0xFFFFFF00);
    case IMessages::MC_RED:
      return SColor(0xFFFF0000);
    default:
      return SColor(0xFF00FF00);
  }
}

void MessageBanner::setText(const std::wstring& newText, IMessages::MESSAGECOLOR level) {
  if (newText.empty()) return;
  irr::gui::IGUIFont* font = context->getIrrlichtDevice()->getGUIEnvironment()->getSkin()->getFont();
  layouts.clear();
  for (const double shareOfScreen : {0.9, 0.65, 0.45}) {
    // On a screen 1000 pixels wide the lines may take 900, 650 or 450 pixels.
    const auto widthLimit = irr::u32(context->getScreen().screenWidth * shareOfScreen);
    std::wstring text = makeWordWrappedText(newText, widthLimit, font, true, true);
    const irr::core::dimension2di size(font->getDimension(text.c_str()));
    // The box is larger than the text by the margins: a text of 200 x 20 gets a box of 215 x 30.
    layouts.push_back({std::move(text), {size.Width + margin + rightMargin, size.Height + 2 * margin}});
  }
  // The pointer led into the list that was just cleared. Null also makes the next draw() choose a
  // place for the new text.
  layout = nullptr;
  background = getBackground(level);
}

void MessageBanner::refresh() {
  // Without a layout place() would choose nothing, and paint() would follow a null pointer.
  if (layouts.empty()) return;
  refreshTime = getMilliSecs();
  alpha = background.getAlpha();
  isShown = true;
}

void MessageBanner::hide() {
  isShown = isPressed = false;
  context->getEventReceiver()->setNoMouseEventBox(nullptr);
}

// Prefers long lines. Shorter ones are used only where a wide box would hide a vital place.
void MessageBanner::place() {
  int leastHidden = std::numeric_limits<int>::max();
  for (const Layout& each : layouts) {
    const PlacesInSight::Place found = inSight.findPlace(each.boxSize, area);
    // On a tie the earlier, wider layout stays. If the three hide 400, 0 and 0 vital pixels, the
    // second is used and the third isn't tried.
    if (found.hiddenVital >= leastHidden) continue;
    layout = &each;
    box = found.box;
    leastHidden = found.hiddenVital;
    if (leastHidden == 0) return;
  }
}

// True once a list has come to rest at another place: the box doesn't jump about while it is scrolled.
bool MessageBanner::hasListMoved(const PlacesInSight& newInSight) {
  constexpr int restMilliseconds = 500;
  const std::vector<recti>& buttons = newInSight.get(PlacesInSight::IN_LIST);
  // Stores the new buttons while comparing them with those of the last frame. Each change restarts
  // the waiting time.
  if (std::exchange(listed, buttons) != buttons) scrollTime = getMilliSecs();
  // Compares with the buttons for which the box was placed, not with the last frame. Once draw()
  // has stored the new places this is false again.
  return inSight.get(PlacesInSight::IN_LIST) != buttons && getMilliSecs() - scrollTime > restMilliseconds;
}

void MessageBanner::draw(const recti& newArea, const PlacesInSight& newInSight) {
  if (!isShown) return;
  constexpr float fadeMilliseconds = 1000;
  // After 250 milliseconds this is 0.75; after more than 1000 it is negative and the box is
  // hidden.
  const float remaining = 1 - float(getMilliSecs() - refreshTime) / fadeMilliseconds;
  if (remaining < 0 || alpha == 0) return hide();  // an invisible box must not take taps

  // Called outside the condition below, whose short circuit could skip it: it has to see the
  // buttons of each frame. The comparison of `inSight` leaves list buttons out, so this result is
  // needed too.
  const bool isScrolled = hasListMoved(newInSight);
  if (!layout || area != newArea || inSight != newInSight || isScrolled) {
    area = newArea;
    inSight = newInSight;
    place();
  }
  // Passes the address of a member, which stays valid while place() changes the rectangle.
  context->getEventReceiver()->setNoMouseEventBox(&box);
  paint();
  // Reduces the last value, not the full one: so the box fades ever faster.
  alpha = irr::u32(0.5f + alpha * remaining);
}

void MessageBanner::paint() const {
  irr::IrrlichtDevice* device = context->getIrrlichtDevice();
  const SColor ink(alpha, 0, 0, 0);
  SColor colour = background;
  colour.setAlpha(alpha);
  device->getVideoDriver()->draw2DRectangle(colour, box);
  const recti outline(box.UpperLeftCorner + vector2di(2, 2), box.LowerRightCorner - vector2di(1, 1));
  device->getVideoDriver()->draw2DRectangleOutline(outline, ink);
  const recti textPlace(box.UpperLeftCorner + vector2di(margin, margin),
                        box.LowerRightCorner - vector2di(rightMargin, margin));
  device->getGUIEnvironment()->getSkin()->getFont()->draw(layout->text.c_str(), textPlace, ink, true, true);
}

MessageBanner::Answer MessageBanner::processEvent(const irr::SEvent::SMouseInput& mouse) {
  if (!isShown) return PASSED_ON;
  const bool isInside = box.isPointInside({mouse.X, mouse.Y});
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    isPressed = isInside;
  } else if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP && isPressed && isInside) {
    // This also clears `isPressed`, so the answer for the tap is returned here and not by the last
    // line.
    hide();
    EarlyTaps::tell(context->getIrrlichtDevice()->getGUIEnvironment(), EarlyTaps::PART);
    return TAPPED;
  }
  // A gesture that began inside the box is taken to its end, even when the pointer has left the
  // box.
  return isPressed ? TAKEN : PASSED_ON;
}
