#pragma once

#include "gui/text/IFontLoader.h"

// Is told of each glyph while a text is laid out. Places are in font texels, with y downward.
class ICharacterCallback {
 public:
  virtual ~ICharacterCallback() = default;
  // `index` counts every character of the text, (x, y) is the glyph's upper-left corner.
  virtual void OnCharacter(const IFontLoader::FontCharacter& character, int index, int x, int y) = 0;
  // `x` is where the pen stands at the end of the line.
  virtual void OnLineFinished(int /*x*/) {}
};
