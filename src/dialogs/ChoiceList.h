#pragma once

#include <string>
#include <vector>

#include "gui/elements/containers/AggregateGUIElement.h"

// A column of buttons, which scrolls when it is longer than its place. The arrow keys mark a button, and the
// Enter key presses the marked one.
class ChoiceList : public AggregateGUIElement {
 public:
  struct Row {
    int height, gap;  // the gap lies above the first row and below each
  };

  ChoiceList(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIElement* parent, const irr::core::recti& place,
             Row row);

  // The style is the number of one of the skin's button styles.
  irr::gui::IGUIElement* addButton(const std::wstring& caption, irr::video::SColor colour, irr::s32 style);

 protected:
  bool handleEvent(const irr::SEvent& event) override;
  void drawBackground() override;

 private:
  void addGap();
  // The index of the button that has the focus; -1 when none has.
  int findFocused() const;
  void moveFocus(int step);

  Row row;
  std::vector<irr::gui::IGUIElement*> buttons;
};
