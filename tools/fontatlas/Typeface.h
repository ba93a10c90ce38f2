#pragma once

#include <ft2build.h>
#include FT_FREETYPE_H

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// A glyph's distance field and where it stands on the line, in texels.
struct Glyph {
  char32_t character = 0;
  int width = 0, height = 0;
  int left = 0, top = 0;  // from the pen on the baseline; the top counts upward
  int advance = 0;
  std::vector<std::uint8_t> alpha;
  int pageX = 0, pageY = 0;
};

// One font file at the atlas's size.
class Typeface {
 public:
  static constexpr int size = 48;  // texels; letters stay sharp from a quarter to twice this size
  Typeface(FT_Library library, const std::string& file);

  // Scales the font so that its capitals are as high as the other's: letters of both can then stand in one
  // word.
  void matchCapitals(Typeface& other);

  // No value if the font lacks the character.
  std::optional<Glyph> glyph(char32_t character);
  int capitalHeight();
  int lineHeight() const;
  std::string name() const;

 private:
  struct Size {
    int width, height;
  };
  Size capitalSize();

  std::unique_ptr<FT_FaceRec, decltype(&FT_Done_Face)> face{nullptr, &FT_Done_Face};
};
