#include "dialogs/ListLayout.h"

#include <algorithm>
#include <cmath>

#include "gui/ScreenParameters.h"
#include "gui/text/WordWrap.h"

using irr::core::dimension2di;
using irr::core::position2di;
using irr::core::recti;

static dimension2di measure(const std::wstring& text, irr::gui::IGUIFont* font) {
  return dimension2di(font->getDimension(text.c_str()));
}

ListLayout::ListLayout(const std::wstring& title, const std::vector<std::wstring>& captions,
                       const irr::core::dimension2du& screen, irr::gui::IGUISkin* skin)
    : title(title), captions(captions) {
  const ScreenParameters parameters = calculateScreenDependentParams(screen);
  irr::gui::IGUIFont* font = skin->getFont();
  const int margin = int(std::lround(0.01 * calculateMeanSide(screen)));
  const int barWidth = skin->getSize(irr::gui::EGDS_SCROLLBAR_SIZE);
  const int besideText = 2 * margin + barWidth;

  int widest = measure(title, font).Width;
  for (const std::wstring& caption : captions) widest = std::max(widest, measure(caption, font).Width);
  const int wanted = std::max(widest + besideText, 2 * parameters.recommendedButtonWidth);
  const int width = std::min(wanted, parameters.screenWidth - 4 * margin);

  row.height = parameters.recommendedButtonHeight;
  row.gap = row.height / 5;
  breakTexts(width - besideText, font);
  placeParts(width, barWidth, margin, dimension2di(screen));
}

void ListLayout::breakTexts(int width, irr::gui::IGUIFont* font) {
  const auto wrap = [&](std::wstring& text) {
    text = makeWordWrappedText(text, irr::u32(width), font, true, true);
    return measure(text, font).Height;
  };
  titlePlace.LowerRightCorner.Y = std::max(row.height, wrap(title));
  for (std::wstring& caption : captions) row.height = std::max(row.height, wrap(caption) + row.gap);
}

void ListLayout::placeParts(int width, int barWidth, int margin, const dimension2di& screen) {
  titlePlace = recti(position2di(margin, margin), dimension2di(width, titlePlace.getHeight()));
  const int top = titlePlace.LowerRightCorner.Y + margin;
  const int length = int(captions.size()) * (row.height + row.gap) + row.gap;
  const int height = std::min(length, screen.Height - 3 * margin - top);
  list = recti(position2di(margin, top), dimension2di(width, height));
  if (height < length) {
    scrollBar = list;
    scrollBar.UpperLeftCorner.X = list.LowerRightCorner.X - barWidth;
    list.LowerRightCorner.X = scrollBar.UpperLeftCorner.X - margin;
  }
  const dimension2di size(width + 2 * margin, top + height + margin);
  window = recti(position2di((screen.Width - size.Width) / 2, (screen.Height - size.Height) / 2), size);
}
