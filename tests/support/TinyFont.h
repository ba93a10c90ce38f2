#pragma once

#include "engine/Ref.h"
#include "gui/text/FlexibleFont.h"
#include "support/TempFolder.h"

// A small font for tests that measure text. Each character is 10 wide, except "A" (12), "B" (14) and "-" (5);
// "AB" is kerned by -2. The first line is 20 high, each further one 18.
class TinyFont {
 public:
  static const std::string description;

  explicit TinyFont(irr::IrrlichtDevice* device);

  // Writes a font file beside the font's picture.
  std::string write(const std::string& fileName, const std::string& content) const;

  FlexibleFontManager& getManager() { return *manager; }
  FlexibleFont& get() { return *font; }

 private:
  TempFolder folder;
  engine::Ref<FlexibleFontManager> manager;
  FlexibleFont* font;
};
