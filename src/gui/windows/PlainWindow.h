#pragma once

#include "engine/Engine.h"

// Adds a window without title bar and close button, that stays where it is. It belongs to the tree of
// elements.
irr::gui::IGUIWindow* addPlainWindow(irr::gui::IGUIEnvironment* environment, const irr::core::recti& place,
                                     bool modal, irr::gui::IGUIElement* parent = nullptr, irr::s32 id = -1);

// Brings a window back that was dragged over the screen's edge, or lies there since the screen is smaller.
void keepOnScreen(irr::gui::IGUIEnvironment* environment, irr::gui::IGUIWindow* window);
