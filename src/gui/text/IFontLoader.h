#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"

class FlexibleFont;

// Reads one kind of font file.
class IFontLoader : public irr::IReferenceCounted {
 public:
  // A glyph on the font's page, in texels.
  struct FontCharacter {
    irr::u32 x = 0, y = 0, width = 0, height = 0;
    irr::core::rectf textureRect;       // the same place in texture coordinates
    irr::s32 xoffset = 0, yoffset = 0;  // from the pen to the glyph's upper-left corner
    irr::u32 xadvance = 0;
  };

  struct Font {
    irr::u32 lineHeight = 0;
    irr::u32 base = 0;  // how far the pen moves down at a line break
    irr::u32 size = 0;
    std::map<irr::u32, FontCharacter> characters;
    std::map<std::wstring, irr::s32> kerning;  // by the pair of characters
    irr::video::ITexture* texture = nullptr;   // owned by the driver's cache
  };

  virtual bool isALoadableFileExtension(const irr::core::stringc& fileName) const = 0;
  // Gives a new font with one reference, or null when the file is damaged or no font.
  virtual FlexibleFont* loadFont(irr::io::IReadFile* file) = 0;
};
