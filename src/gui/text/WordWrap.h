// Breaks texts into lines before they are handed to a font or an element.
#pragma once

#include <string>

#include "engine/Engine.h"

// Inserts line breaks so that no line is wider than the limit, in pixels as the font measures.
std::wstring makeWordWrappedText(const std::wstring& text, irr::u32 widthLimit, irr::gui::IGUIFont* font,
                                 bool hyphenate, bool trimTrailingBreaks);
// Breaks an element's own text in the same way. The margin, a share of the element's width, is left free on
// both sides.
void breakGUIElementText(irr::gui::IGUIElement* element, irr::gui::IGUIFont* font, irr::f32 margin,
                         bool hyphenate, bool trimTrailingBreaks);
// A row of dashes at least as wide as the text.
std::wstring calculateUnderlineDashes(irr::gui::IGUIFont* font, const std::wstring& text);
