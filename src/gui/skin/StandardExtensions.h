#pragma once

#include <functional>
#include <string>

#include "engine/Engine.h"

class IExtendableSkin;

// Element ids that forms use: noPane for rows and columns without a background, darkScrollBar for scroll bars
// in dark windows.
inline constexpr irr::s32 noPane = 4, darkScrollBar = 10;

// Registers the extensions that draw the program's own elements. The number of each kind of pane and scroll
// bar is the id of the elements that use it.
void addStandardExtensions(IExtendableSkin& skin,
                           const std::function<irr::video::ITexture*(const std::string& path)>& getPicture);
