#pragma once

#include "gui/text/IFontLoader.h"

class FlexibleFontManager;

// Reads the text form of AngelCode's bitmap fonts ("fnt") with one page. A file is refused when one of its
// lines lacks an attribute, its picture can't be loaded, or it has no glyph for the space.
class BMFontLoader : public IFontLoader {
 public:
  explicit BMFontLoader(FlexibleFontManager* manager) : manager(manager) {}

  bool isALoadableFileExtension(const irr::core::stringc& fileName) const override;
  FlexibleFont* loadFont(irr::io::IReadFile* file) override;
  // Finds each glyph's place in texture coordinates. An inset one leaves out its first column and row of
  // texels, where a neighbour on the page may show through.
  static void placeOnTexture(Font& font, bool inset);

 private:
  FlexibleFontManager* manager;
};
