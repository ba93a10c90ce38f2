// Key events made by the program: they are handled like those of a real keyboard.
#pragma once

#include "engine/Engine.h"

// The key code of a letter, a digit or one of ",.-=".
irr::EKEY_CODE keyCodeOf(wchar_t character);

void postKeyEvent(irr::IrrlichtDevice* device, const irr::SEvent::SKeyInput& input);
// Presses and releases the key.
void typeKey(irr::IrrlichtDevice* device, irr::EKEY_CODE key, wchar_t character = 0, bool control = false);
