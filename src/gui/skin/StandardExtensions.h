#pragma once

#include <functional>
#include <string>

#include "engine/Engine.h"

class IExtendableSkin;

// Teaches the skin to draw our own touch elements: each kind of pane and scroll bar stands under the number
// that elements have as their id.
void addStandardExtensions(IExtendableSkin& skin,
                           const std::function<irr::video::ITexture*(const std::string& path)>& getPicture);
