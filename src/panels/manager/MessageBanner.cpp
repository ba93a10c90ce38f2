#include "panels/manager/MessageBanner.h"

#include <algorithm>

#include "core/time/Timing.h"
#include "gui/ICommonAppContext.h"
#include "gui/text/WordWrap.h"

using irr::core::recti;
using irr::video::SColor;

static SColor getBackground(IMessages::MESSAGECOLOR level) {
  switch (level) {
    case IMessages::MC_GREY:
      return SColor(0xC8C8C8C8);
    case IMessages::MC_YELLOW:
      return SColor(0xC8FFFF00);
    case IMessages::MC_RED:
      return SColor(0xC8FF0000);
    default:
      return SColor(0x8000FF00);
  }
}

MessageBanner::MessageBanner(ICommonAppContext* context) : context(context) { clearFreeBand(); }

void MessageBanner::setText(const std::wstring& newText, IMessages::MESSAGECOLOR level) {
  if (newText.empty()) return;
  constexpr double shareOfScreen = 0.9;
  irr::gui::IGUIFont* font = context->getIrrlichtDevice()->getGUIEnvironment()->getSkin()->getFont();
  const auto widthLimit = irr::u32(context->getScreen().screenWidth * shareOfScreen);
  text = makeWordWrappedText(newText, widthLimit, font, true, true);
  textSize = irr::core::dimension2di(font->getDimension(text.c_str()));
  background = getBackground(level);
}

void MessageBanner::refresh() {
  if (text.empty()) return;
  refreshTime = getMilliSecs();
  alpha = background.getAlpha();
  isShown = true;
}

void MessageBanner::hide() {
  isShown = isPressed = false;
  box = recti();
  context->getEventReceiver()->setNoMouseEventBox(nullptr);
}

void MessageBanner::widenFreeBand(int top, int bottom) {
  bandTop = std::min(bandTop, top);
  bandBottom = std::max(bandBottom, bottom);
}

void MessageBanner::clearFreeBand() {
  bandTop = context->getScreen().screenHeight;
  bandBottom = 0;
}

recti MessageBanner::findTextPlace(int lowestRow) const {
  constexpr int gap = 5;
  const auto above = [&](int row) {
    const int left = std::max(0, (context->getScreen().screenWidth - textSize.Width + 1) / 2);
    const int top = std::max(gap, row - gap - textSize.Height);  // rather on a tall window than out of sight
    return recti({left, top}, textSize);
  };
  const recti lowest = above(lowestRow);
  const bool isInBand =
      bandTop < bandBottom && lowest.UpperLeftCorner.Y <= bandBottom && bandTop <= lowest.LowerRightCorner.Y;
  return isInBand ? above(bandTop) : lowest;
}

void MessageBanner::draw(int lowestRow) {
  if (!isShown) return;
  constexpr float fadeMilliseconds = 1000;
  const float remaining = 1 - float(getMilliSecs() - refreshTime) / fadeMilliseconds;
  if (remaining < 0 || alpha == 0) return hide();  // what can't be seen takes no taps

  const recti textPlace = findTextPlace(lowestRow);
  constexpr int margin = 5, rightMargin = 10;
  box = recti(textPlace.UpperLeftCorner - irr::core::vector2di(margin, margin),
              textPlace.LowerRightCorner + irr::core::vector2di(rightMargin, margin));
  context->getEventReceiver()->setNoMouseEventBox(&box);
  paint(textPlace);
  // Of what is left: the last bit goes quickly.
  alpha = irr::u32(0.5f + alpha * remaining);
}

void MessageBanner::paint(const recti& textPlace) const {
  irr::IrrlichtDevice* device = context->getIrrlichtDevice();
  SColor colour = background;
  colour.setAlpha(alpha);
  device->getVideoDriver()->draw2DRectangle(colour, box);
  const recti outline(box.UpperLeftCorner + irr::core::vector2di(2, 2),
                      box.LowerRightCorner - irr::core::vector2di(1, 1));
  device->getVideoDriver()->draw2DRectangleOutline(outline, SColor(alpha, 0, 0, 0));
  // The text begins solid, however transparent the box is.
  const SColor ink(255 * alpha / background.getAlpha(), 0, 0, 0);
  device->getGUIEnvironment()->getSkin()->getFont()->draw(text.c_str(), textPlace, ink, true, true);
}

MessageBanner::Answer MessageBanner::processEvent(const irr::SEvent::SMouseInput& mouse) {
  if (!isShown) return PASSED_ON;
  const bool isInside = box.isPointInside({mouse.X, mouse.Y});
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    isPressed = isInside;
  } else if (mouse.Event == irr::EMIE_LMOUSE_LEFT_UP && isPressed && isInside) {
    hide();
    return TAPPED;
  }
  return isPressed ? TAKEN : PASSED_ON;
}
