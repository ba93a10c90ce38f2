#pragma once

#include "engine/Engine.h"

// True when `wanted` is `root` or lies anywhere below it. Only compares the pointer, which may be that of an
// element that is gone.
bool findGUIElement(irr::gui::IGUIElement* root, irr::gui::IGUIElement* wanted);
