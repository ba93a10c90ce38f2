#pragma once

#include "engine/Engine.h"

// The edit box that is being typed into; null when there is none. A box that was taken off the screen, or
// lies in a hidden element, still has the engine's focus, but doesn't count.
irr::gui::IGUIEditBox* focusedEditBox(irr::gui::IGUIEnvironment* gui);
