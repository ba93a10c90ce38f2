#pragma once

#include "engine/Engine.h"

class FlexibleFont;

// Shows the edit box's text large and near the finger, as the box itself may lie under the keys. Not for text
// of several lines, and not for passwords.
void drawTextPreview(irr::video::IVideoDriver* driver, const irr::gui::IGUIEditBox* box, FlexibleFont& font,
                     const irr::core::recti& place, irr::video::SColor colour);
