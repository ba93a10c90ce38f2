/*
 * Stacks the rows of a form in a list and places that list in a window. Sizes are shares, so
 * pixels are first divided by the width or height that they belong to. add() is called for row
 * after row while `length` sums up their heights; showIn() comes last, since it decides from that
 * sum whether a scroll bar is needed. reveal() works with the list's place on the screen, so it
 * comes after showIn().
 */
#include "dialogs/editor/FormRows.h"

#include <algorithm>

#include "gui/ICommonAppContext.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "gui/input/KeysOnScreen.h"
#include "gui/skin/StandardExtensions.h"
#include "gui/text/WordWrap.h"

using engine::adopt;
using irr::gui::IGUIElement;

namespace {

using Row = engine::Ref<AggregateGUIElement>;

// Shares of the form's width.
constexpr float listShare = 0.95f, scrollBarShare = 0.025f;

Row makeContainer(irr::gui::IGUIEnvironment* gui, float space, bool alongX, bool scrollable,
                  const AggregateGUIElement::Elements& elements) {
  return adopt(new AggregateGUIElement(gui, space, 1, space, 1, false, alongX, scrollable, elements, {},
                                       false, noPane));
}

}  // namespace

FormRows::FormRows(ICommonAppContext* context, const irr::core::recti& place)
    : gui(context->getIrrlichtDevice()->getGUIEnvironment()),
      font(gui->getSkin()->getFont()),
      colour(gui->getSkin()->getColor(irr::gui::EGDC_BUTTON_TEXT)),
      buttonHeight(context->getRecommendedButtonHeight()),
      place(place),
      list(makeContainer(gui, listShare, false, true, {})) {}

float FormRows::measure(const std::wstring& text) const {
  // In a place 1000 wide the list takes 950, so a text of 190 pixels gives 0.2.
  return font->getDimension(text.c_str()).Width / (listShare * place.getWidth());
}

std::wstring FormRows::breakText(const std::wstring& text, float share) const {
  return makeWordWrappedText(text, irr::u32(share * listShare * place.getWidth()), font, true, true);
}

engine::Ref<IAggregatableGUIElement> FormRows::makeSpace(float share) const {
  return adopt(new EmptyGUIElement(gui, share, 1, share, 1, false, false, noPane));
}

void FormRows::append(const engine::Ref<IAggregatableGUIElement>& element) {
  list->addSubElement(element);
  length += element->getRecommendedSpace();
}

float FormRows::getHeight(const AggregateGUIElement::Elements& cells) const {
  int height = buttonHeight;
  // Texts from makeText() hold their line breaks already, so this is their full height. With a
  // button height of 40, a text 60 high and a place 600 high, the row's share is 0.1.
  for (const auto& cell : cells) height = std::max(height, int(font->getDimension(cell->getText()).Height));
  return float(height) / place.getHeight();
}

void FormRows::add(const AggregateGUIElement::Elements& cells, IGUIElement* editor) {
  // The gap comes above the row, so the list's last element is a row and not a gap.
  append(makeSpace(0.5f * buttonHeight / place.getHeight()));
  append(makeContainer(gui, getHeight(cells), true, false, cells));
  if (!editor) return;
  editor->setTabStop(true);
  editor->setTabOrder(++editorCount);
}

void FormRows::showIn(IGUIElement* window) {
  // A longer list has rows that could lie under the keys on the screen.
  const bool mustScroll = length > 0.5f;
  engine::Ref<IAggregatableGUIElement> right = makeSpace(scrollBarShare);
  if (mustScroll) {
    const auto bar = adopt(new ScrollBar(gui, scrollBarShare, false, darkScrollBar));
    bar->linkToScrollable(list.get());
    right = bar;
    // Enough space below the last row that it can be scrolled to the top.
    const auto* lastRow = list->getSubElement(list->getSubElementCount() - 1);
    // After a row of 0.1 this adds 0.9, which together fill the view once.
    append(makeSpace(1 - lastRow->getRecommendedSpace()));
  }
  // 0.025 + 0.95 + 0.025 fill the width, with or without a scroll bar.
  const Row form = makeContainer(gui, 1, true, false, {makeSpace(scrollBarShare), list, right});
  window->addChild(form.get());
  form->setRelativePosition(place);
}

void FormRows::reveal(const IGUIElement* element) {
  const irr::core::recti view = list->getAbsolutePosition();
  // Both heights are counted on the whole screen, not within the list.
  const int keys = int(freeShareAboveKeys * gui->getRootGUIElement()->getAbsolutePosition().getHeight());
  list->scrollIntoView(element, view.UpperLeftCorner.Y, keys);
}
