#pragma once

#include "engine/Engine.h"

// Adds a window without title bar and close button, which can't be dragged. It belongs to the tree of
// elements.
irr::gui::IGUIWindow* addPlainWindow(irr::gui::IGUIEnvironment* environment, const irr::core::recti& place,
                                     bool modal, irr::gui::IGUIElement* parent = nullptr, irr::s32 id = -1);

// Moves a window back onto the screen that was dragged over its edge, or lies there since the screen has
// become smaller.
void keepOnScreen(irr::gui::IGUIEnvironment* environment, irr::gui::IGUIWindow* window);
