#pragma once

#include "engine/Engine.h"

class FlexibleFont;

// Draws the edit box's text large above the keys, since the box itself may lie under them. Draws nothing for
// a text of several lines or a password.
void drawTextPreview(irr::video::IVideoDriver* driver, const irr::gui::IGUIEditBox* box, FlexibleFont& font,
                     const irr::core::recti& place, irr::video::SColor colour);
