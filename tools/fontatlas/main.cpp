// Makes a signed-distance-field font: a text file with the places of the letters, and their picture beside
// it.
#include <png.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <stdexcept>

#include "Typeface.h"

namespace {

// The characters that the program's texts, its translations and the names on the map need.
constexpr struct {
  char32_t first, last;
} characters[] = {
    {0x20, 0x7E},      // ASCII
    {0xA0, 0x17F},     // the letters of western, northern and central Europe
    {0x218, 0x21B},    // Romanian
    {0x386, 0x3CE},    // Greek
    {0x400, 0x45F},    // Cyrillic
    {0x490, 0x491},    // Ukrainian
    {0x2010, 0x201E},  // dashes and quotes
    {0x2022, 0x2026},  // bullet, dots
    {0x2032, 0x2033},  // minutes and seconds of arc
    {0x20AC, 0x20AC},  // euro
    {0x2190, 0x2193},  // arrows
    {0x2212, 0x2212},  // minus
    {0x2264, 0x2265},  // at most, at least
};

// Draws all characters. Each comes from the first font that has it.
std::vector<Glyph> drawGlyphs(std::vector<Typeface>& fonts) {
  std::vector<Glyph> glyphs;
  for (const auto& range : characters)
    for (char32_t character = range.first; character <= range.last; ++character)
      for (Typeface& font : fonts)
        if (auto glyph = font.glyph(character)) {
          glyphs.push_back(std::move(*glyph));
          break;
        }
  return glyphs;
}

struct Page {
  static constexpr int width = 1024;
  int height = 0;
};

// Arranges the glyphs in rows, the tallest first, with a texel between them so that none blurs into its
// neighbour.
Page arrange(std::vector<Glyph>& glyphs) {
  std::vector<Glyph*> byHeight;
  for (Glyph& glyph : glyphs) byHeight.push_back(&glyph);
  std::ranges::stable_sort(byHeight, std::greater(), &Glyph::height);

  Page page;
  int x = 0, y = 0;
  for (Glyph* glyph : byHeight) {
    if (x + glyph->width > Page::width) {
      x = 0;
      y = page.height;
    }
    glyph->pageX = x;
    glyph->pageY = y;
    x += glyph->width + 1;
    page.height = std::max(page.height, y + glyph->height + 1);
  }
  return page;
}

void writePicture(const std::filesystem::path& file, const Page& page, const std::vector<Glyph>& glyphs) {
  struct Texel {
    std::uint8_t grey = 255, alpha = 0;
  };
  std::vector<Texel> texels(size_t(Page::width) * page.height);
  for (const Glyph& glyph : glyphs)
    for (size_t i = 0; i < glyph.alpha.size(); ++i)
      texels[(glyph.pageY + i / glyph.width) * Page::width + glyph.pageX + i % glyph.width].alpha =
          glyph.alpha[i];

  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = Page::width;
  image.height = page.height;
  image.format = PNG_FORMAT_GA;
  if (!png_image_write_to_file(&image, file.c_str(), 0, texels.data(), 0, nullptr))
    throw std::runtime_error("can't write " + file.string() + ": " + image.message);
}

void writeDescription(const std::filesystem::path& file, const std::filesystem::path& picture, Typeface& font,
                      const Page& page, const std::vector<Glyph>& glyphs) {
  // Capitals stand in the middle of the line, so that a number is in the middle of its field.
  const int lineHeight = font.lineHeight();
  const int baseline = (lineHeight + font.capitalHeight()) / 2;
  std::ofstream out(file);
  out << "info face=\"" << font.name() << "\" size=" << Typeface::size << "\n"
      << "common lineHeight=" << lineHeight << " base=" << lineHeight << " scaleW=" << Page::width
      << " scaleH=" << page.height << " pages=1\n"
      << "page id=0 file=" << picture.filename() << "\n";
  for (const Glyph& glyph : glyphs)
    out << "char id=" << std::uint32_t(glyph.character) << " x=" << glyph.pageX << " y=" << glyph.pageY
        << " width=" << glyph.width << " height=" << glyph.height << " xoffset=" << glyph.left
        << " yoffset=" << baseline - glyph.top << " xadvance=" << glyph.advance << "\n";
  if (!out.flush()) throw std::runtime_error("can't write " + file.string());
}

void makeAtlas(const std::filesystem::path& file, const std::vector<std::string>& fontFiles) {
  FT_Library opened = nullptr;
  if (FT_Init_FreeType(&opened)) throw std::runtime_error("FreeType doesn't start");
  const std::unique_ptr<FT_LibraryRec_, decltype(&FT_Done_FreeType)> library(opened, &FT_Done_FreeType);

  std::vector<Typeface> fonts;
  for (const std::string& fontFile : fontFiles) fonts.emplace_back(library.get(), fontFile);
  for (size_t i = 1; i < fonts.size(); ++i) fonts[i].matchCapitals(fonts[0]);

  std::vector<Glyph> glyphs = drawGlyphs(fonts);
  const Page page = arrange(glyphs);
  const std::filesystem::path picture = std::filesystem::path(file).replace_extension("png");
  writePicture(picture, page, glyphs);
  writeDescription(file, picture, fonts[0], page, glyphs);
}

}  // namespace

int main(int count, char** arguments) {
  if (count < 3) {
    std::cerr << "Usage: fontatlas RESULT.fnt FONT [FALLBACK ...]\n";
    return 1;
  }
  try {
    makeAtlas(arguments[1], {arguments + 2, arguments + count});
  } catch (const std::exception& error) {
    std::cerr << "fontatlas: " << error.what() << "\n";
    return 1;
  }
}
