#pragma once

#include "engine/Engine.h"

// The edit box that is being typed into; null without one. A box that was taken off the screen, or lies in
// something hidden, keeps the engine's focus, but is none.
irr::gui::IGUIEditBox* focusedEditBox(irr::gui::IGUIEnvironment* gui);
