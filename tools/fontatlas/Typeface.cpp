#include "Typeface.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "DistanceField.h"

namespace {

constexpr int fineness = 8;  // how much larger the letters are drawn for measuring distances
// The range of distances in the texture, from "far outside" to "deep inside", is 8 texels. With it the fonts'
// smoothing factor is the width of a letter's soft edge in pixels.
constexpr int spread = 4;

int roundDown(int fine) { return int(std::floor(float(fine) / fineness)); }
int roundUp(int fine) { return int(std::ceil(float(fine) / fineness)); }
int roundFixed(FT_Pos fixed) { return int(std::lround(double(fixed) / (64 * fineness))); }

std::uint8_t toAlpha(float distance) {
  return std::uint8_t(std::lround(127.5f + 127.5f * std::clamp(distance / spread, -1.0f, 1.0f)));
}

// Draws the letter into a shape that begins `left` and `top` texels from the pen.
Shape placeOnTexels(const FT_GlyphSlot slot, const Glyph& glyph) {
  Shape shape(glyph.width * fineness, glyph.height * fineness);
  const int x = slot->bitmap_left - glyph.left * fineness, y = glyph.top * fineness - slot->bitmap_top;
  for (int row = 0; row < int(slot->bitmap.rows); ++row)
    for (int column = 0; column < int(slot->bitmap.width); ++column)
      shape.at(x + column, y + row) = slot->bitmap.buffer[row * slot->bitmap.pitch + column] >= 128;
  return shape;
}

}  // namespace

Typeface::Typeface(FT_Library library, const std::string& file) {
  FT_Face opened = nullptr;
  if (FT_New_Face(library, file.c_str(), 0, &opened)) throw std::runtime_error("can't read " + file);
  face.reset(opened);
  FT_Set_Pixel_Sizes(opened, 0, size * fineness);
}

Typeface::Size Typeface::capitalSize() {
  FT_Load_Char(face.get(), 'H', FT_LOAD_NO_HINTING);
  return {int(face->glyph->metrics.width), int(face->glyph->metrics.height)};
}

void Typeface::matchCapitals(Typeface& other) {
  const Size wanted = other.capitalSize(), own = capitalSize();
  FT_Set_Pixel_Sizes(face.get(), size * fineness * wanted.width / own.width,
                     size * fineness * wanted.height / own.height);
}

std::optional<Glyph> Typeface::glyph(char32_t character) {
  const FT_UInt index = FT_Get_Char_Index(face.get(), character);
  if (!index || FT_Load_Glyph(face.get(), index, FT_LOAD_NO_HINTING | FT_LOAD_RENDER)) return {};
  const FT_GlyphSlot slot = face->glyph;

  Glyph glyph;
  glyph.character = character;
  glyph.advance = roundFixed(slot->advance.x);
  if (slot->bitmap.rows == 0) return glyph;

  glyph.left = roundDown(slot->bitmap_left) - spread;
  glyph.top = roundUp(slot->bitmap_top) + spread;
  glyph.width = roundUp(slot->bitmap_left + int(slot->bitmap.width)) + spread - glyph.left;
  glyph.height = glyph.top - (roundDown(slot->bitmap_top - int(slot->bitmap.rows)) - spread);
  for (const float distance : signedDistances(placeOnTexels(slot, glyph), fineness))
    glyph.alpha.push_back(toAlpha(distance));
  return glyph;
}

int Typeface::capitalHeight() { return roundFixed(capitalSize().height); }
int Typeface::lineHeight() const { return roundFixed(face->size->metrics.height); }
std::string Typeface::name() const { return std::string(face->family_name) + " " + face->style_name; }
