/*
 * Moves a pen through the text one character at a time and reports each glyph's place and the end
 * of each line to the callback. Without a callback the same walk only measures, so the measured
 * size and the drawn text agree. The pen and the size are counted in font texels.
 */
#include "gui/text/TextLayout.h"

#include <algorithm>

using irr::s32;
using irr::u32;

namespace {

const IFontLoader::FontCharacter& glyphOf(const IFontLoader::Font& font, wchar_t character) {
  static const IFontLoader::FontCharacter nothing;
  auto found = font.characters.find(character);
  if (found == font.characters.end()) found = font.characters.find(L' ');
  return found == font.characters.end() ? nothing : found->second;
}

// The first tab stop to the right of the pen.
s32 nextTabStop(s32 x, u32 distance) { return (u32(x) / distance + 1) * distance; }

}  // namespace

s32 kerningOf(const IFontLoader::Font& font, wchar_t first, wchar_t second) {
  if (font.kerning.empty()) return 0;
  const auto found = font.kerning.find({first, second});
  return found == font.kerning.end() ? 0 : found->second;
}

irr::core::dimension2du layOutText(const IFontLoader::Font& font, const wchar_t* text, s32 tabSize,
                                   ICharacterCallback* callback) {
  // At least 1, because nextTabStop divides by it. With a tab size of 4 and a space 8 wide the
  // stops are 32 apart: a pen at 40 goes to 64, and so does one at 32.
  const u32 tabDistance = std::max(1u, std::max(tabSize, 1) * glyphOf(font, L' ').xadvance);
  s32 x = 0, y = 0, width = 0;
  wchar_t previous = 0;
  for (int index = 0; text[index]; previous = text[index++]) {
    const wchar_t character = text[index];
    if (character == L'\n') {
      if (callback) callback->OnLineFinished(x);
      x = 0;
      y += font.base;
    } else if (character == L'\r') {
      x = 0;
    } else if (character == L'\t') {
      x = nextTabStop(x, tabDistance);
    } else {
      const IFontLoader::FontCharacter& glyph = glyphOf(font, character);
      x += kerningOf(font, previous, character);
      if (callback) callback->OnCharacter(glyph, index, x + glyph.xoffset, y + glyph.yoffset);
      x += glyph.xadvance;
      // Only glyphs widen the text; a tab at the end of a line doesn't count.
      width = std::max(width, x);
    }
  }
  // The last line has no line break, so it is reported here, even when it is empty.
  if (callback) callback->OnLineFinished(x);
  return irr::core::dimension2du(width, font.lineHeight + y);
}
