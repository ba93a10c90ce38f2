// Windows for layouts, in the shape of their design.
#pragma once

#include "engine/Engine.h"

class IniFile;

// The largest rectangle of the shape `ratio` (width / height) in the middle of the area.
irr::core::recti calcRatioRect(const irr::core::recti& area, double ratio);

// Adds a window of the layout's shape, without title bar and close button, that stays where it is. It belongs
// to the tree of elements.
irr::gui::IGUIWindow* addWindowForRatio(irr::gui::IGUIEnvironment* environment, IniFile* layout,
                                        const irr::core::recti& area, bool modal,
                                        irr::gui::IGUIElement* parent, irr::s32 id);
