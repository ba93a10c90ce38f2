/*
 * Builds the holder and the lists of a panel, and gives a list rows that are high enough for their
 * texts.
 */
#include "infopanels/PanelWidgets.h"

#include <algorithm>

#include "engine/Ref.h"
#include "gui/windows/FingerScrolling.h"

using namespace irr::gui;

IGUIElement* addBackmostHolder(IGUIEnvironment* gui, const irr::core::recti& place) {
  IGUIElement* root = gui->getRootGUIElement();
  // The root element keeps the holder alive when this local reference ends.
  const auto holder = engine::adopt(new IGUIElement(EGUIET_ELEMENT, gui, root, -1, place));
  root->sendToBack(holder.get());
  return holder.get();
}

IGUIListBox* addList(IGUIEnvironment* gui, const irr::core::recti& place, IGUIElement* parent,
                     bool hasBackground) {
  IGUIListBox* list = gui->addListBox(place, parent, -1, hasBackground);
  addFingerScrolling(gui, list);
  return list;
}

irr::u32 getRowWidth(const IGUIListBox& list) {
  // A negative width would become a huge unsigned number, so it counts as 0. A list 200 wide
  // leaves 180 for the text.
  return irr::u32(std::max(list.getAbsolutePosition().getWidth(), 0) * 9 /
                  10);  // the rest is the scroll bar's
}

void setRows(IGUIListBox& list, const std::vector<std::wstring>& rows, IGUIFont& font, int leastHeight) {
  int height = leastHeight;
  list.clear();
  for (const std::wstring& row : rows) {
    list.addItem(row.c_str());
    // One height serves the whole list: with a least height of 40, texts of 30 and 66 make all
    // rows 66 high.
    height = std::max(height, int(font.getDimension(row.c_str()).Height));
  }
  list.setItemHeight(height);
}
