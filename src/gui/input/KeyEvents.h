// Typing in the place of a keyboard: the events take the same way through the program.
#pragma once

#include "engine/Engine.h"

// The key of a letter, a digit or one of ",.-=".
irr::EKEY_CODE keyCodeOf(wchar_t character);

void postKeyEvent(irr::IrrlichtDevice* device, const irr::SEvent::SKeyInput& input);
// Presses and releases the key.
void typeKey(irr::IrrlichtDevice* device, irr::EKEY_CODE key, wchar_t character = 0, bool control = false);
