#pragma once

#include <vector>

#include "gui/input/KeyboardDefinition.h"

// The keyboards of the program: the full one, then the number pad, whose keys are wider on an upright screen.
std::vector<KeyboardDefinition> getKeyboardLayouts(bool portrait);
