#pragma once

#include "engine/Engine.h"

// Gives the rows of the combo box's list this height whenever it opens, and the list the room on the screen
// that it needs. Without it a finger can't hit them. Also takes the chosen item's text off the box's rim.
void setItemHeight(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIComboBox* comboBox, irr::s32 height);
