/*
 * Reads one section of a layout into typed values, and turns its shares into pixels for a given
 * area. The constructor does all the parsing of the common keys, so getPlace only calculates and
 * can be called for different areas.
 */
#include "gui/windows/LayoutEntry.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

using irr::core::recti;
using irr::gui::EGUI_ALIGNMENT;

namespace {

// Any text but the near side's name and "Center", even an empty one, means the right or lower
// side.
EGUI_ALIGNMENT readAlignment(const std::string& text, const char* nearSide) {
  if (text == nearSide) return irr::gui::EGUIA_UPPERLEFT;
  return text == "Center" ? irr::gui::EGUIA_CENTER : irr::gui::EGUIA_LOWERRIGHT;
}

// Four numbers between commas or semicolons; missing ones are 0.
irr::core::rectf readShares(std::string text) {
  // After these two steps "0.1; 0.2" has become "0.1,0.2", and one separator is enough for the
  // split.
  std::erase_if(text, [](char c) { return c == ' ' || c == '\t'; });
  std::ranges::replace(text, ';', ',');
  std::array<irr::f32, 4> numbers{};
  size_t index = 0;
  // The index stops at 3 to stay inside the array, so a fifth number would replace the fourth.
  for (const auto& piece : std::views::split(text, ','))
    numbers[std::min<size_t>(index++, 3)] =
        irr::f32(convertStringTo<double>(std::string(piece.begin(), piece.end())));
  return irr::core::rectf(numbers[0], numbers[1], numbers[2], numbers[3]);
}

}  // namespace

LayoutEntry::LayoutEntry(IniFile& layout, const std::string& section)
    : layout(layout),
      section(section),
      type(layout.get(section, "Type")),
      id(layout.get(section, "Id")),
      text(layout.get(section, "Text")),
      defaultValue(layout.get(section, "Default")),
      visibilityDomain(convertStringTo<int>(layout.get(section, "VisibilityDomain"))),
      horizontal(readAlignment(layout.get(section, "HAlign"), "Left")),
      vertical(readAlignment(layout.get(section, "VAlign"), "Top")),
      shares(readShares(layout.get(section, "Rect"))) {}

const std::string& LayoutEntry::get(const std::string& key) const { return layout.get(section, key); }

// Calculates edges rather than sizes, so that neighbours with the same share meet at the same
// pixel. In an area that begins at 100 and is 800 wide, the shares 0.1 and 0.5 give 180 and 500.
recti LayoutEntry::getPlace(const recti& area) const {
  const auto width = irr::f32(area.getWidth()), height = irr::f32(area.getHeight());
  const auto left = irr::f32(area.UpperLeftCorner.X), top = irr::f32(area.UpperLeftCorner.Y);
  return recti(int(left + width * shares.UpperLeftCorner.X), int(top + height * shares.UpperLeftCorner.Y),
               int(left + width * shares.LowerRightCorner.X), int(top + height * shares.LowerRightCorner.Y));
}

recti LayoutEntry::getPlace(const recti& area, double ratio) const {
  const irr::f32 shareOfWidth = shares.getWidth(), shareOfHeight = shares.getHeight();
  // An empty element has no shape to keep.
  if (shareOfWidth <= 0 || shareOfHeight <= 0) return getPlace(area);

  const irr::f32 widest = irr::f32(area.getWidth()) * shareOfWidth;
  const irr::f32 highest = irr::f32(area.getHeight()) * shareOfHeight;
  // The width divided by the height in pixels of the design. Shares of 0.4 by 0.1 with a ratio of
  // 1.5 give 6. In an area of 1000 by 500 the element may take 400 by 50; at full width it would
  // be 67 high, so the height limits it and it becomes 300 by 50.
  const double shape = shareOfWidth * ratio / shareOfHeight;
  const bool isLimitedByHeight = widest / shape > highest;
  const double width = isLimitedByHeight ? shape * highest : widest;
  const double height = isLimitedByHeight ? highest : widest / shape;

  const irr::core::vector2df middle = shares.getCenter();
  // The half makes the conversion to int below round to the nearest pixel instead of cutting off.
  const double x = area.UpperLeftCorner.X + double(area.getWidth()) * middle.X + 0.5;
  const double y = area.UpperLeftCorner.Y + double(area.getHeight()) * middle.Y + 0.5;
  return recti(int(x - width / 2), int(y - height / 2), int(x + width / 2), int(y + height / 2));
}
