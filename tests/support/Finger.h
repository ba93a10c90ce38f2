// What a pilot does to the screen.
#pragma once

#include "engine/Engine.h"

// Presses and releases the screen at this place, or in the middle of the element.
void tap(irr::IrrlichtDevice* device, int x, int y);
void tap(irr::IrrlichtDevice* device, const irr::gui::IGUIElement* element);
void pressKey(irr::IrrlichtDevice* device, irr::EKEY_CODE key);
