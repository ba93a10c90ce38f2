#pragma once

#include "engine/Engine.h"

// Gives a turn of the mouse wheel to the list under the pointer. The engine would give it to the element that
// has the focus. False for other events, and where there is no list.
bool scrollUnderPointer(irr::gui::IGUIEnvironment* gui, const irr::SEvent& event);
