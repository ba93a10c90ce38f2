#pragma once

#include <memory>

#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/windows/LayoutForm.h"
#include "gui/windows/NumberEditBox.h"
#include "support/TestGui.h"

// A page for developers, with all that a finger can press: every button style in its states, a window from a
// layout, a list with its scroll bar, a number box, and the drawer's strokes and areas. To work it yourself:
// build/tests/picture_tests --gtest_also_run_disabled_tests --gtest_filter=GuiPage.*
class GuiPage : public irr::IEventReceiver {
 public:
  explicit GuiPage(irr::IrrlichtDevice* device);
  ~GuiPage() override;

  void draw();
  // A click on a red button opens a message box.
  bool OnEvent(const irr::SEvent& event) override;

  TestGui& getGui() { return gui; }
  const LayoutForm& getSettings() const { return *settings; }
  const AggregateGUIElement& getList() const { return *list; }
  const ScrollBar& getScrollBar() const { return *scrollBar; }
  const NumberEditBox& getNumberBox() const { return *number; }

 private:
  // The cell of a grid over the place, without the gaps round it.
  irr::core::recti cell(const irr::core::recti& place, int columns, int rows, int column, int row) const;
  void addButtons(const irr::core::recti& place);
  void addButton(const irr::core::recti& place, int style, bool pressed, bool enabled);
  void addSettings(const irr::core::recti& place);
  void addList(const irr::core::recti& place);
  engine::Ref<IAggregatableGUIElement> createRow(int number);
  void addNumberBox(const irr::core::recti& place);
  void drawShapes();
  void ask();

  irr::IrrlichtDevice* device;
  TestGui gui;
  irr::gui::IGUIEnvironment* environment;
  int gap;
  std::unique_ptr<LayoutForm> settings;
  AggregateGUIElement* list;  // these three are owned by the GUI environment
  ScrollBar* scrollBar;
  NumberEditBox* number;
  irr::core::recti shapes;
};
