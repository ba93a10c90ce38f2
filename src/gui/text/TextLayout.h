#pragma once

#include "gui/text/ICharacterCallback.h"

// Lays the text out with the font's metrics, and gives its size in font texels. Line breaks, carriage returns
// and tabs move the pen; a character that the font lacks is laid out as a space. The tab size is counted in
// widths of a space.
irr::core::dimension2du layOutText(const IFontLoader::Font& font, const wchar_t* text, irr::s32 tabSize,
                                   ICharacterCallback* callback = nullptr);

// How much closer (negative) or further apart than usual the two letters stand.
irr::s32 kerningOf(const IFontLoader::Font& font, wchar_t first, wchar_t second);
