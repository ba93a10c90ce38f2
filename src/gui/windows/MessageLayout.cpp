/*
 * Works out where the parts of a message box lie, from its texts, the screen and the largest size
 * allowed. The text is wrapped first, then text and buttons decide the width, the captions are
 * wrapped to the buttons, and the heights are added up last. This order is needed, since each
 * wrapping needs a known width and each height a finished wrapping.
 */
#include "gui/windows/MessageLayout.h"

#include <algorithm>

#include "gui/ScreenParameters.h"
#include "gui/text/WordWrap.h"

using irr::core::dimension2di;
using irr::core::dimension2du;
using irr::core::recti;

namespace {

constexpr int gapBetweenButtons = 10;

std::wstring wrap(const std::wstring& text, int width, irr::gui::IGUIFont* font) {
  // A limit narrower than its two margins would make the width negative: 20 - 2 * 15 is -10, and
  // becomes 0.
  return makeWordWrappedText(text, std::max(0, width), font, true, true);
}

dimension2di measure(const std::wstring& text, irr::gui::IGUIFont* font) {
  return dimension2di(font->getDimension(text.c_str()));
}

// The least width for a box with two buttons: as wide as a short text, they would be too narrow for a finger
// and for their captions.
int widthForButtons(const dimension2di& screen) {
  return 2 * calculateScreenDependentParams(dimension2du(screen)).recommendedButtonWidth + gapBetweenButtons;
}

recti centre(int width, int height, const dimension2di& screen) {
  const int x = screen.Width / 2, y = screen.Height / 2;
  // Both halves are rounded down, so an odd size loses a pixel: a width of 301 becomes 300.
  return recti(x - width / 2, y - height / 2, x + width / 2, y + height / 2);
}

}  // namespace

MessageLayout::MessageLayout(const Content& given, const dimension2di& screen, const dimension2di& limit,
                             irr::gui::IGUISkin* skin)
    : content(given) {
  irr::gui::IGUIFont* font = skin->getFont();
  const double meanSide = calculateMeanSide(dimension2du(screen));
  const int margin = std::max(skin->getSize(irr::gui::EGDS_TEXT_DISTANCE_X), int(meanSide * 0.01 + 0.5));

  const int widest = limit.Width - 2 * margin;
  content.text = wrap(given.text, widest, font);
  const dimension2di textSize = measure(content.text, font);
  const int narrowest = content.buttonCount > 0 ? widthForButtons(screen) : 0;
  // The limit wins over the buttons: a text of 200 with 250 for the buttons gives 250, but only
  // 220 if widest is 220.
  const int width = std::min(widest, std::max(textSize.Width, narrowest));

  // On a screen 1000 wide, a width of 500 gives buttons of 245, and 800 gives 300 instead of 395.
  const int buttonWidth = std::min((width - gapBetweenButtons) / 2, int(0.3 * screen.Width));
  content.positiveCaption = wrap(given.positiveCaption, buttonWidth * 9 / 10, font);
  content.negativeCaption = wrap(given.negativeCaption, buttonWidth * 9 / 10, font);
  const int captionHeight =
      std::max(measure(content.positiveCaption, font).Height, measure(content.negativeCaption, font).Height);
  const int buttonHeight = std::max(captionHeight * 10 / 9, int(meanSide * 0.049410625));

  // The text gives way, not the buttons: with a limit of 400, a margin of 10 and buttons of 50 it
  // gets at most 320, and 320 + 30 + 50 is 400 again.
  const int height = std::min(limit.Height - 3 * margin - buttonHeight, textSize.Height);
  window = centre(width + 2 * margin, height + 3 * margin + buttonHeight, screen);
  // Some letters reach below their line, and would be cut off at the text's edge. So that edge lies within
  // the gap below it.
  message = recti(margin, margin, margin + width, margin + height + margin / 2);
  const int top = height + 2 * margin, bottom = top + buttonHeight;
  negativeButton = recti(margin, top, margin + buttonWidth, bottom);
  // A single button lies in the middle, the positive one of two at the right end. With width 500,
  // buttons of 245 and margin 10, left is 137 or 265.
  const int left = margin + (width - buttonWidth) / (content.buttonCount == 1 ? 2 : 1);
  positiveButton = recti(left, top, left + buttonWidth, bottom);
}
