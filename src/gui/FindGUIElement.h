#pragma once

#include "engine/Engine.h"

// True when `wanted` is `root` or lies anywhere below it. Only compares the pointer, which may be that of an
// element that is gone.
bool findGUIElement(irr::gui::IGUIElement* root, irr::gui::IGUIElement* wanted);

// True when the element belongs to the environment's tree, and hasn't been removed.
bool isInTree(const irr::gui::IGUIElement* element, irr::gui::IGUIEnvironment* gui);

// True when the element or anything below it is seen at that place of the screen.
bool isElementVisibleAt(const irr::gui::IGUIElement* element, const irr::core::vector2di& point);
