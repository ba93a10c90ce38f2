#pragma once

#include <string>

class FlexibleFont;
class FlexibleFontManager;
class ICommonAppContext;

// The font of that name in the font list, ready to draw. It belongs to the font manager; null when there is
// none.
FlexibleFont* loadListedFont(ICommonAppContext* context, FlexibleFontManager* fontManager,
                             const std::string& name);
