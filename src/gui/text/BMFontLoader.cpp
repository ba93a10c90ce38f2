/*
 * Turns a text font description and its picture into a FlexibleFont. loadFont reads the whole
 * file, and fillFont takes it apart line by line with a Scanner, copying the known tags into the
 * font and ignoring others. A missing attribute surfaces as std::out_of_range, which empties the
 * font, so that it fails the same check as one without a picture or a space. Only a font that
 * passes gets its texture coordinates, since they need the picture's size.
 */
#include "gui/text/BMFontLoader.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <limits>
#include <stdexcept>
#include <string_view>

#include "core/files/ReadAsset.h"
#include "engine/Ref.h"
#include "engine/WithoutMipMaps.h"
#include "gui/text/FlexibleFont.h"

using irr::s32;
using irr::u32;

namespace {

struct Line {
  std::string tag;
  std::map<std::string, std::string> attributes;

  // Throws std::out_of_range when there is no such attribute.
  const std::string& text(const std::string& key) const { return attributes.at(key); }
  // A text that is no number gives 0, and one that is too large the largest number.
  template <class T>
  T number(const std::string& key) const {
    // The limits are held in a type wide enough for both s32 and u32, so a negative text is cut
    // off instead of wrapping round: "-5" gives 0 as u32 and stays -5 as s32.
    constexpr long long least = std::numeric_limits<T>::min(), most = std::numeric_limits<T>::max();
    return std::clamp(std::strtoll(text(key).c_str(), nullptr, 10), least, most);
  }
};

// Reads the text piece by piece, from its beginning on.
class Scanner {
 public:
  // The scanner only looks at the text and doesn't copy it, so the text must outlive it.
  explicit Scanner(std::string_view text) : rest(text) {}

  bool isAtEnd() const { return rest.empty(); }
  bool skip(char character) {
    const bool found = rest.starts_with(character);
    if (found) rest.remove_prefix(1);
    return found;
  }
  // If nothing but blanks is left, the search gives npos, and the minimum then empties the rest;
  // removing more than there is would be undefined.
  void skipBlanks() { rest.remove_prefix(std::min(rest.find_first_not_of(" \t\r"), rest.size())); }
  // The stop itself stays unread, so the caller can tell which one ended the piece. Without a
  // stop, the whole rest is taken.
  std::string takeUntil(std::string_view stops) {
    const std::string_view taken = rest.substr(0, rest.find_first_of(stops));
    rest.remove_prefix(taken.size());
    return std::string(taken);
  }

 private:
  std::string_view rest;
};

// A quoted value loses its quotes and an unquoted one ends at the first blank, so both "12" in
// quotes and a bare 12 give the same text.
std::string readValue(Scanner& scanner) {
  if (!scanner.skip('"')) return scanner.takeUntil(" \t\r\n");
  const std::string value = scanner.takeUntil("\"");
  scanner.skip('"');
  return value;
}

// A tag and its attributes: key, equals sign and value. Only a quoted value may hold blanks and line breaks.
Line readLine(Scanner& scanner) {
  Line line;
  scanner.skipBlanks();
  line.tag = scanner.takeUntil(" \t\r\n");
  // Blanks are skipped before each test for the line's end, which also removes the carriage return
  // of a CRLF ending. The test consumes the line break, so even an empty line moves the scanner on
  // and fillFont's loop can't stall.
  for (scanner.skipBlanks(); !scanner.isAtEnd() && !scanner.skip('\n'); scanner.skipBlanks()) {
    // Stopping at the line break too keeps a word without an equals sign from swallowing the next
    // line; such a word at a line's end is dropped.
    const std::string key = scanner.takeUntil("=\n");
    if (scanner.skip('=')) line.attributes[key] = readValue(scanner);
  }
  return line;
}

IFontLoader::FontCharacter readCharacter(const Line& line) {
  IFontLoader::FontCharacter character;
  character.x = line.number<u32>("x");
  character.y = line.number<u32>("y");
  character.width = line.number<u32>("width");
  character.height = line.number<u32>("height");
  character.xoffset = line.number<s32>("xoffset");
  character.yoffset = line.number<s32>("yoffset");
  character.xadvance = line.number<u32>("xadvance");
  return character;
}

// Loads the font's picture, which lies beside the font's file.
irr::video::ITexture* loadPage(const Line& line, std::filesystem::path fontFile,
                               irr::IrrlichtDevice* device) {
  // The path is a copy, so it can be changed in place: fonts/a.fnt with the page a.png becomes
  // fonts/a.png.
  const std::string path = fontFile.replace_filename(line.text("file"));
  device->getLogger()->log(("Loading tex for font: " + path).c_str(), irr::ELL_INFORMATION);
  // The picture needs no mip maps: a distance field is sharp without them.
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const engine::WithoutMipMaps plain(driver);
  return driver->getTexture(path.c_str());
}

void fillFont(IFontLoader::Font& font, const std::string& text, const std::string& fileName,
              irr::IrrlichtDevice* device) {
  for (Scanner scanner(text); !scanner.isAtEnd();) {
    const Line line = readLine(scanner);
    if (line.tag == "char") {
      font.characters[line.number<u32>("id")] = readCharacter(line);
    } else if (line.tag == "common") {
      font.lineHeight = line.number<u32>("lineHeight");
      font.base = line.number<u32>("base");
    } else if (line.tag == "info") {
      font.size = line.number<u32>("size");
    } else if (line.tag == "kerning") {
      // The key is the two characters in writing order, so the pair AV is another entry than VA.
      const std::wstring pair = {wchar_t(line.number<u32>("first")), wchar_t(line.number<u32>("second"))};
      font.kerning[pair] = line.number<s32>("amount");
    } else if (line.tag == "page") {
      font.texture = loadPage(line, fileName, device);
    }
  }
}

}  // namespace

// The font must have its texture. With a page 256 wide, a glyph at 64 that is 32 wide reaches from
// 0.25 to 0.375; inset, it begins at 65 / 256 and its right edge stays.
void BMFontLoader::placeOnTexture(Font& font, bool inset) {
  const irr::core::dimension2df page(font.texture->getOriginalSize());
  const u32 skipped = inset ? 1 : 0;
  for (auto& [id, character] : font.characters)
    character.textureRect = irr::core::rectf(
        (character.x + skipped) / page.Width, (character.y + skipped) / page.Height,
        (character.x + character.width) / page.Width, (character.y + character.height) / page.Height);
}

bool BMFontLoader::isALoadableFileExtension(const irr::core::stringc& fileName) const {
  return irr::core::hasFileExtension(fileName, "fnt");
}

FlexibleFont* BMFontLoader::loadFont(irr::io::IReadFile* file) {
  // The reference frees the font on the way out through the refusal below; on success, release
  // hands it to the caller.
  auto result = engine::Ref<FlexibleFont>::adopt(new FlexibleFont(manager));
  Font& font = result->getFontDefinition();
  const std::string name = file->getFileName().c_str();
  try {
    fillFont(font, readToEnd(*file), name, manager->getDevice());
  } catch (const std::out_of_range&) {
    // Throws away what was read before the faulty line, so no half-filled font gets through:
    // without characters, the test below fails.
    font = {};
  }
  const bool isUsable = font.texture && font.characters.contains(L' ');
  if (!isUsable) {
    manager->getDevice()->getLogger()->log(("Not a usable font: " + name).c_str(), irr::ELL_ERROR);
    return nullptr;
  }
  placeOnTexture(font, false);
  return result.release();
}
