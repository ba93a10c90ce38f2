#pragma once

#include <optional>

#include "aircraft/Aircraft.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"

// A form over the whole screen to edit a check list: its name, and its items, one in each line.
class CheckListEditor : private IModalForm {
 public:
  CheckListEditor(ICommonAppContext* context, const CheckList& list);

  // Waits for the pilot, and gives the list as he has accepted it. Nothing when he cancels, or when the
  // screen turns.
  std::optional<CheckList> run();

 private:
  void addFields(const CheckList& list);
  irr::gui::IGUIButton* addButton(int seventh, const wchar_t* phrase, int style);
  CheckList readFields() const;

  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  bool coversPanels() const override { return true; }
  void processEvent(const irr::SEvent& event) override;

  ICommonAppContext* context;
  irr::gui::IGUIEnvironment* gui;
  OwnedElement<irr::gui::IGUIWindow> window;
  irr::gui::IGUIEditBox *name = nullptr, *items = nullptr;
  irr::gui::IGUIButton *cancel = nullptr, *help = nullptr, *ok = nullptr;
  bool isAccepted = false;
};

// Lets the pilot edit the aircraft's check list of that index. True when he has accepted his changes; they
// aren't saved yet. False at once when there is no such list.
bool editCheckList(ICommonAppContext* context, Aircraft& aircraft, int index);
