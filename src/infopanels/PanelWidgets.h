// What the panels of this room share in building with the engine's GUI elements.
#pragma once

#include <string>
#include <vector>

#include "engine/Engine.h"

// A bare element to hold a panel's others. It lies behind all windows, also those that were open before it.
irr::gui::IGUIElement* addBackmostHolder(irr::gui::IGUIEnvironment* gui, const irr::core::recti& place);

// One that a finger scrolls.
irr::gui::IGUIListBox* addList(irr::gui::IGUIEnvironment* gui, const irr::core::recti& place,
                               irr::gui::IGUIElement* parent, bool hasBackground);
// How wide a row's text may be.
irr::u32 getRowWidth(const irr::gui::IGUIListBox& list);
// In place of its rows. All become as high as the text with the most lines needs.
void setRows(irr::gui::IGUIListBox& list, const std::vector<std::wstring>& rows, irr::gui::IGUIFont& font,
             int leastHeight);
