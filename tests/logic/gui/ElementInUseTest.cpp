/*
 * Clicks a button whose dialog removes itself, or the whole GUI, while it still handles that
 * click. The dialog guards itself with an ElementInUse in its event handler and reports its
 * deletion through a flag. The flag must stay set during the click and right after it, and fall
 * with the next frame.
 */
#include <gtest/gtest.h>

#include <functional>

#include "gui/ElementInUse.h"
#include "support/Devices.h"
#include "support/Finger.h"

namespace {

using irr::core::recti;

// A window of our own that does something when its button is clicked.
class Dialog : public irr::gui::IGUIElement {
 public:
  Dialog(irr::gui::IGUIEnvironment* gui, std::function<void()> onClick, bool* isThere)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, gui->getRootGUIElement(), -1, recti(0, 0, 400, 300)),
        button(gui->addButton(recti(0, 0, 100, 50), this)),
        onClick(std::move(onClick)),
        isThere(isThere) {}
  ~Dialog() override { *isThere = false; }

  bool OnEvent(const irr::SEvent& event) override {
    // Must be created before onClick(), because the base class still works on this element
    // afterwards.
    const ElementInUse inUse(Environment, this);
    if (event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED)
      onClick();
    return IGUIElement::OnEvent(event);
  }

  irr::gui::IGUIButton* const button;

 private:
  std::function<void()> onClick;
  bool* isThere;
};

TEST(ElementInUse, KeepsAnElementThatIsRemovedInItsOwnClickUntilTheNextFrame) {
  const auto device = createNullDevice();
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  for (const bool removesAll : {false, true}) {
    bool isThere = true;
    // The function uses the dialog's pointer, which is set only when this statement is done. That
    // is fine because it first runs at the tap below.
    Dialog* dialog = new Dialog(
        gui,
        [&] {
          if (removesAll)
            gui->clear();
          else
            dialog->remove();
          // A frame within the click must not delete the element yet, as its handler is still
          // running further up the stack.
          gui->drawAll();  // as a dialog's loop that the click has started does
          EXPECT_TRUE(isThere);
        },
        &isThere);
    // Leaves the GUI as the only holder, so its removal would delete the dialog at once if nothing
    // else kept it.
    dialog->drop();

    tap(device.get(), dialog->button);
    EXPECT_TRUE(isThere);
    gui->drawAll();
    EXPECT_FALSE(isThere);
    EXPECT_EQ(gui->getFocus(), nullptr) << "a removed button would still get the keys";
  }
}

}  // namespace
