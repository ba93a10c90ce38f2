#pragma once

#include <functional>
#include <string>

#include "engine/Engine.h"

class IExtendableSkin;

// The ids that forms use: of rows and columns that nothing is drawn behind, and of a scroll bar for dark
// windows.
inline constexpr irr::s32 noPane = 4, darkScrollBar = 10;

// Teaches the skin to draw our own touch elements: each kind of pane and scroll bar stands under the number
// that elements have as their id.
void addStandardExtensions(IExtendableSkin& skin,
                           const std::function<irr::video::ITexture*(const std::string& path)>& getPicture);
