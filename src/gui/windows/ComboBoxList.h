#pragma once

#include "engine/Engine.h"

// Makes the combo box fit for fingers: whenever its list opens, the rows get this height, and the list as
// much of the screen as it needs. Also moves the chosen item's text away from the box's rim.
void setItemHeight(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIComboBox* comboBox, irr::s32 height);
