#include "gui/windows/FingerScrolling.h"

#include "core/time/Timing.h"
#include "engine/Ref.h"
#include "gui/elements/base/Push.h"
#include "gui/elements/scrolling/KineticScroll.h"

using irr::gui::IGUIElement;

namespace {

// An invisible element over the list's rows, but under its scroll bar. So it gets the finger's events before
// the list does.
class Cover : public IGUIElement {
 public:
  Cover(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIListBox& list, irr::gui::IGUIScrollBar& bar)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, &list, -1, {{0, 0}, list.getAbsolutePosition().getSize()}),
        list(list),
        bar(bar),
        scroll(KineticScroll::getSlowestSpeed(gui->getVideoDriver()->getScreenSize())) {
    using namespace irr::gui;
    setSubElement(true);
    setAlignment(EGUIA_UPPERLEFT, EGUIA_LOWERRIGHT, EGUIA_UPPERLEFT, EGUIA_LOWERRIGHT);
    list.sendToBack(this);
  }

  void draw() override {
    if (scroll.update(getSecs())) bar.setPos(-scroll.getOffset());
  }

  bool OnEvent(const irr::SEvent& event) override {
    if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return IGUIElement::OnEvent(event);
    const irr::core::vector2di finger(event.MouseInput.X, event.MouseInput.Y);
    switch (event.MouseInput.Event) {
      case irr::EMIE_LMOUSE_PRESSED_DOWN:
        if (!isPointInside(finger)) break;
        press(finger);
        return true;
      case irr::EMIE_MOUSE_MOVED:
        if (!scroll.isDragging()) break;
        drag(finger);
        return true;
      case irr::EMIE_LMOUSE_LEFT_UP:
        if (!scroll.isDragging()) break;
        scroll.release(getSecs());
        // The list selects the row under a finger that is lifted. Below the last row it would select the
        // first one, so that is no tap.
        if (!isTap || list.getItemAt(finger.X, finger.Y) < 0) return true;
        break;
      default:
        break;
    }
    // A combo box removes its list when a row is chosen.
    const auto parent = engine::Ref<IGUIElement>::share(Parent);
    return parent && parent->OnEvent(event);
  }

 private:
  void press(const irr::core::vector2di& finger) {
    isTap = !scroll.isCoasting();
    fingerAtPress = finger;
    const int extent = bar.isVisible() ? bar.getMax() : 0;
    scroll.setExtent(extent);
    scroll.setPosition(extent > 0 ? float(bar.getPos()) / float(extent) : 0);
    scroll.press(finger.Y, getSecs());
  }

  void drag(const irr::core::vector2di& finger) {
    isTap = isTap && !(scroll.getExtent() > 0 && isPush(finger - fingerAtPress, Environment));
    if (!isTap && scroll.drag(finger.Y)) bar.setPos(-scroll.getOffset());
  }

  irr::gui::IGUIListBox& list;   // the parent of this element
  irr::gui::IGUIScrollBar& bar;  // the list's scroll bar, which exists as long as the list
  KineticScroll scroll;
  irr::core::vector2di fingerAtPress;
  bool isTap = false;
};

}  // namespace

void addFingerScrolling(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIListBox* list) {
  for (IGUIElement* child : list->getChildren()) {
    if (child->getType() != irr::gui::EGUIET_SCROLL_BAR) continue;
    engine::adopt(new Cover(gui, *list, static_cast<irr::gui::IGUIScrollBar&>(*child)));
    return;
  }
}
