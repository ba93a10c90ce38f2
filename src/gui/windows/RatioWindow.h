// Windows for layouts. A window has the shape of its layout's design.
#pragma once

#include "engine/Engine.h"

class IniFile;

// The largest rectangle of the shape `ratio` (width / height) in the middle of the area.
irr::core::recti calcRatioRect(const irr::core::recti& area, double ratio);

// Adds a plain window (see PlainWindow.h) that has the layout's shape and lies in the middle of the area.
irr::gui::IGUIWindow* addWindowForRatio(irr::gui::IGUIEnvironment* environment, IniFile* layout,
                                        const irr::core::recti& area, bool modal,
                                        irr::gui::IGUIElement* parent, irr::s32 id);
