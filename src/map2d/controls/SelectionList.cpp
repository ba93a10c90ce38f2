/*
 * Lays out the names and details of the selected elements as a column of text boxes, draws them
 * and finds the one at a point. Update rebuilds the boxes when the indices or the current place
 * differ from those remembered here. Each box carries its element's place in the selection, so one
 * element can own several boxes, and a press on any of them means that element.
 */
#include "map2d/controls/SelectionList.h"

#include <algorithm>

#include "core/text/Strings.h"
#include "gui/text/FontScale.h"
#include "gui/text/WordWrap.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapStyle.h"
#include "map2d/controls/CrossSelection.h"
#include "panels/IPanelContext.h"
#include "symbols/IChartElementRenderer.h"

using irr::core::recti;

void SelectionList::update(const CrossSelection& selection, const recti& above, int gap) {
  FlexibleFont* font = context.getFlexibleFont();
  if (!font || (listed == selection.getIndices() && current == selection.getCurrentPlace())) return;
  listed = selection.getIndices();
  current = selection.getCurrentPlace();
  boxes.clear();

  const units::UnitConverter& units = context.getUnitConverter();
  const irr::core::dimension2di line(above.getWidth() - 2 * gap, measureText(context, L"O[|I").Height);
  irr::core::vector2di corner(above.UpperLeftCorner.X + gap, above.LowerRightCorner.Y);
  for (std::size_t place = 0; place < listed.size(); ++place) {
    const std::optional<CrossSelection::Entry> entry = selection.get(place);
    // Passed over, but `place` still counts on, so the later boxes keep the right numbers.
    if (!entry) continue;
    std::vector<std::string> texts =
        entry->renderer.getSelectionListDetails(entry->element, units, place == current);
    texts.insert(texts.begin(), entry->renderer.getSelectionListLabel(entry->element, units));
    // The gap separates elements; the boxes of one element touch.
    corner.Y += gap;
    for (const std::string& text : texts) corner.Y = addBox(*font, place, text, {corner, line});
  }
}

// A long text gets smaller letters, and if that isn't enough, several lines.
int SelectionList::addBox(FlexibleFont& font, std::size_t entry, const std::string& utf8, const recti& row) {
  constexpr float smallest = 0.65f;
  constexpr int mostLines = 3;
  std::wstring text = convertUtf8ToWString(utf8);
  const irr::core::dimension2du room(0.92 * row.getWidth(), row.getHeight());  // with a rim at both sides
  const float fitting = font.calculateOptimalScale(text.c_str(), room, -1) / font.getDefaultScale().X;
  // A fitting scale of 0.8 is used as it is, and 1.3 becomes 1. At 0.5 the letters stop at 0.65,
  // and the text is wrapped instead.
  const float scale = std::clamp(fitting, smallest, 1.0f);
  // Must come before wrapping and measuring, which have to work with the letters that will be
  // drawn.
  const FontScale smaller(font, scale);
  if (fitting < smallest) text = makeWordWrappedText(text, room.Width, &font, true, true);
  const int height = std::min(measureText(context, text).Height, mostLines * row.getHeight());
  boxes.push_back(
      {entry, text, scale, {row.UpperLeftCorner, irr::core::dimension2di(row.getWidth(), height)}});
  return boxes.back().place.LowerRightCorner.Y;
}

void SelectionList::clear() {
  // Without this, update could find the same indices as before and leave the list without boxes.
  listed.clear();
  boxes.clear();
}

std::optional<std::size_t> SelectionList::find(const irr::core::vector2di& point) const {
  const auto box =
      std::ranges::find_if(boxes, [&](const Box& each) { return each.place.isPointInside(point); });
  return box == boxes.end() ? std::nullopt : std::optional(box->entry);
}

void SelectionList::draw() {
  const irr::video::SColor textBgColor(0xC4FFFFFF);
  for (const Box& box : boxes) {
    fillBox(context, box.place, box.entry == current ? selectedColor : textBgColor);
    const FontScale smaller(*context.getFlexibleFont(), box.scale);
    drawCentredText(context, box.text, box.place, 0xFF000000);
  }
}
