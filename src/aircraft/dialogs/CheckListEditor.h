#pragma once

#include <optional>

#include "aircraft/Aircraft.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"

// A check list's name and its items, one to a line, over the whole screen.
class CheckListEditor : private IModalForm {
 public:
  CheckListEditor(ICommonAppContext* context, const CheckList& list);

  // Waits for the pilot, and gives the list as he has accepted it. Nothing also when the screen turns.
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

// Changes that list of the aircraft when the pilot accepts; saves nothing. False at once where there is no
// such list.
bool editCheckList(ICommonAppContext* context, Aircraft& aircraft, int index);
