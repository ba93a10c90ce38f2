/*
 * Shows the aircraft to choose from, the names of its check lists and the items of the marked
 * list. The data runs down a chain: update fills the chooser and calls showLists, which fills the
 * names and calls showItems, which fills the items and switches the buttons. A choice by the pilot
 * enters this chain through processEvent at the step that it concerns. The aircraft and the check
 * list are looked up by the selected rows at each use, so the rows must keep the order of the
 * data.
 */
#include "infopanels/checklists/CheckListView.h"

#include <algorithm>

#include "aircraft/AircraftManager.h"
#include "core/text/Strings.h"
#include "gui/text/WordWrap.h"
#include "gui/windows/ComboBoxList.h"
#include "infopanels/PanelWidgets.h"
#include "panels/IPanelContext.h"

using irr::core::recti;

static constexpr int gap = 5;

CheckListView::CheckListView(IPanelContext& context, const recti& place)
    : context(context),
      aircraft(context.getAircraftManager()),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      holder(gui, addBackmostHolder(gui, place)) {
  addColumns(context.getRecommendedButtonHeight());
  addTopRow(context.getRecommendedButtonHeight());  // later, so that the chooser's list drops down in front
}

void CheckListView::addTopRow(int height) {
  const int width = getPlace().getWidth();
  const auto quarter = [&](int number) {
    // Multiplying before dividing lets neighbours meet without a gap: a width of 402 has its edges
    // at 0, 100, 201, 301 and 402.
    return recti(number * width / 4, 1, (number + 1) * width / 4, height + 1);
  };
  const auto addLabel = [&](const wchar_t* text, const recti& place) {
    gui->addStaticText(text, place, false, false, holder.get())
        ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  };
  addLabel(L"Checklist: ", quarter(0));
  addLabel(L"for aircraft: ", quarter(1));
  helpButton = gui->addButton({width * 3 / 4 + 2 * gap, 1, width - 1, height + 1}, holder.get(), -1, L"Help");
  chooser = gui->addComboBox(quarter(2), holder.get());
  setItemHeight(gui, chooser, height);
}

void CheckListView::addColumns(int height) {
  const int right = getPlace().getWidth() - 1, bottom = getPlace().getHeight() - 1;
  const int split = getPlace().getWidth() / 4, top = height + gap;
  const auto addButton = [&](int fromBottom, const wchar_t* caption) {
    // The buttons are stacked from the bottom up. With bottom 399, height 40 and gap 5, "Remove"
    // spans 359 to 399, "Edit" 314 to 354 and "New" 269 to 309, and the list above ends at 264.
    const int lowerEdge = bottom - fromBottom * (height + gap);
    return gui->addButton({1, lowerEdge - height, split, lowerEdge}, holder.get(), -1, caption);
  };
  // In a very low panel the lower edge would lie above the upper one, so the list shrinks to
  // nothing instead.
  lists = addList(gui, {1, top, split, std::max(top, bottom - 3 * (height + gap))}, holder.get(), true);
  items = addList(gui, {split + gap, top, right, std::max(top, bottom)}, holder.get(), true);
  // The hint lies on the same place as the items, and showItems makes it visible only for an
  // aircraft without lists.
  hint = gui->addStaticText(L"No check list yet. Tap \"New\" to write one.", items->getRelativePosition(),
                            false, true, holder.get());
  hint->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  newButton = addButton(2, L"New");
  editButton = addButton(1, L"Edit");
  removeButton = addButton(0, L"Remove");
}

// The chooser's row serves as the aircraft's index, since update adds the names in that order.
Aircraft* CheckListView::getAircraft() const { return aircraft.getAircraft(chooser->getSelected()); }

CheckList* CheckListView::getCheckList() const {
  return getAircraft() ? getAircraft()->getCheckList(getCheckListIndex()) : nullptr;
}

void CheckListView::update() {
  std::vector<std::string> namesNow;
  for (int i = 0; i < aircraft.getAircraftCount(); ++i) namesNow.push_back(aircraft.getAircraft(i)->name);
  // The panel calls this at each drawing. Filling the chooser every time would undo the pilot's
  // choice at once, so it is only done when the names or the current aircraft have changed.
  if (namesNow == names && currentAircraft == aircraft.getCurrentAircraftIndex()) return;
  names = std::move(namesNow);
  currentAircraft = aircraft.getCurrentAircraftIndex();
  chooser->clear();
  for (const std::string& name : names) chooser->addItem(convertUtf8ToWString(name).c_str());
  chooser->setSelected(*currentAircraft);
  // Irrlicht sends no event for a selection made by code, so the lists must be filled from here.
  showLists(0);
}

void CheckListView::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (event.EventType == irr::gui::EGET_COMBO_BOX_CHANGED && event.Caller == chooser) showLists(0);
  if (event.EventType == irr::gui::EGET_LISTBOX_CHANGED && event.Caller == lists) showItems();
}

// Long texts are wrapped: an item that is cut off could be misread.
void CheckListView::setWrappedRows(irr::gui::IGUIListBox& list, const std::vector<std::string>& texts) const {
  irr::gui::IGUIFont* font = gui->getSkin()->getFont();
  std::vector<std::wstring> rows;
  for (const std::string& text : texts)
    rows.push_back(makeWordWrappedText(convertUtf8ToWString(text), getRowWidth(list), font, true, true));
  setRows(list, rows, *font, context.getRecommendedButtonHeight());
}

void CheckListView::showLists(int indexToMark) {
  std::vector<std::string> listNames;
  if (getAircraft())
    for (const CheckList& list : getAircraft()->checkLists) listNames.push_back(list.name);
  setWrappedRows(*lists, listNames);
  // An index beyond the end marks the last list: 5 of 3 lists becomes 2. Without lists it is -1,
  // which means no selection.
  lists->setSelected(std::min(indexToMark, int(listNames.size()) - 1));
  showItems();
}

void CheckListView::showItems() {
  const CheckList* list = getCheckList();
  setWrappedRows(*items, list ? list->items : std::vector<std::string>());
  items->setSelected(0);
  // No marked list isn't enough for the hint: without an aircraft there is nothing to write a list
  // for, and "New" is switched off too.
  hint->setVisible(getAircraft() && getAircraft()->checkLists.empty());
  newButton->setEnabled(getAircraft() != nullptr);
  editButton->setEnabled(list != nullptr);
  removeButton->setEnabled(list != nullptr);
}
