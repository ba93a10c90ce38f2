#pragma once

#include "engine/Engine.h"

// Lets a finger push one of the engine's list boxes, which then coasts. Only a tap selects a row.
void addFingerScrolling(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIListBox* list);
