/*
 * Key definitions shared by the layouts.
 */
#pragma once

#include "gui/input/KeyboardDefinition.h"

// Keys that several keyboards on the screen have.
inline const KeyDefinition leftKey = {0, 0, irr::KEY_LEFT, 1, "media/arrow_left.png"};
inline const KeyDefinition rightKey = {0, 0, irr::KEY_RIGHT, 1, "media/arrow_right.png"};
// Shift changes nothing here, as both characters are equal. The code lies below the space, so
// number boxes don't refuse it.
inline const KeyDefinition backspaceKey = {8, 8, irr::KEY_BACK, 1, "media/backspace.png"};
inline const KeyDefinition enterKey = {1, 1, irr::KEY_RETURN, 1, "media/enter.png"};
