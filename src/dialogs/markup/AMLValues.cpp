/*
 * Reads attribute texts leniently: what is missing keeps the default.
 */
#include "dialogs/markup/AMLValues.h"

#include <algorithm>
#include <iterator>
#include <ranges>

#include "core/text/Strings.h"

using irr::video::SColor;

irr::f32 getF32Value(const std::string& text, irr::f32 defaultValue) {
  return text.empty() || text == "auto" ? defaultValue : irr::f32(convertStringTo<double>(text));
}

SColor getColorValue(std::string text, SColor colour) {
  using Setter = void (SColor::*)(irr::u32);
  // The order is that of the parts in the text. With opaque white as the default, "0,128" sets red
  // to 0 and green to 128, and leaves blue and alpha at 255. Parts after the fourth set alpha
  // again, which keeps the index inside the table.
  constexpr Setter setters[] = {&SColor::setRed, &SColor::setGreen, &SColor::setBlue, &SColor::setAlpha};
  std::erase_if(text, [](char c) { return c == ' ' || c == '\t'; });
  size_t component = 0;
  for (const auto part : std::views::split(text, ',')) {
    const int value = convertStringTo<int>(std::string(part.begin(), part.end()));
    (colour.*setters[std::min(component++, std::size(setters) - 1)])(value);
  }
  return colour;
}
