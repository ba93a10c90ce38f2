// What the panels of this room share in building with the engine's GUI elements.
#pragma once

#include <string>
#include <vector>

#include "engine/Engine.h"

// An element without looks that holds the other elements of a panel. It lies behind all windows, also those
// that were open before it.
irr::gui::IGUIElement* addBackmostHolder(irr::gui::IGUIEnvironment* gui, const irr::core::recti& place);

// Adds a list box that a finger can scroll.
irr::gui::IGUIListBox* addList(irr::gui::IGUIEnvironment* gui, const irr::core::recti& place,
                               irr::gui::IGUIElement* parent, bool hasBackground);
// How wide the text of a row may be.
irr::u32 getRowWidth(const irr::gui::IGUIListBox& list);
// Replaces the list's rows. All rows become as high as the text with the most lines needs.
void setRows(irr::gui::IGUIListBox& list, const std::vector<std::wstring>& rows, irr::gui::IGUIFont& font,
             int leastHeight);
