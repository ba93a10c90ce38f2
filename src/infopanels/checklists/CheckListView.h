#pragma once

#include <optional>
#include <string>
#include <vector>

#include "gui/OwnedElement.h"

class AircraftManager;
class IPanelContext;
struct Aircraft;
struct CheckList;

// The elements of the check-list panel, for one place on the screen: the aircraft to choose from, the chosen
// one's lists, and the chosen list's items.
class CheckListView {
 public:
  CheckListView(IPanelContext& context, const irr::core::recti& place);

  irr::core::recti getPlace() const { return holder->getRelativePosition(); }
  void setVisible(bool visible) { holder->setVisible(visible); }
  // Call this in each frame: it follows the list of aircraft, which is changed elsewhere.
  void update();
  // Shows what the pilot has chosen.
  void processEvent(const irr::SEvent::SGUIEvent& event);
  // Shows the check lists anew after a change, with this one marked.
  void showLists(int indexToMark);

  // Both are null while none is chosen.
  Aircraft* getAircraft() const;
  CheckList* getCheckList() const;
  int getCheckListIndex() const { return lists->getSelected(); }

  irr::gui::IGUIButton *helpButton = nullptr, *newButton = nullptr, *editButton = nullptr,
                       *removeButton = nullptr;

 private:
  void addTopRow(int height);
  void addColumns(int height);
  void showItems();
  void setWrappedRows(irr::gui::IGUIListBox& list, const std::vector<std::string>& texts) const;

  IPanelContext& context;
  AircraftManager& aircraft;
  irr::gui::IGUIEnvironment* gui;
  OwnedElement<irr::gui::IGUIElement> holder;
  irr::gui::IGUIComboBox* chooser = nullptr;
  irr::gui::IGUIListBox *lists = nullptr, *items = nullptr;
  irr::gui::IGUIStaticText* hint = nullptr;  // shown in place of the items while there is no list
  // What the chooser was last filled from.
  std::vector<std::string> names;
  std::optional<int> currentAircraft;
};
