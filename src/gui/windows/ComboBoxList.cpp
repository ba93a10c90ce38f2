#include "gui/windows/ComboBoxList.h"

#include <algorithm>

#include "engine/Ref.h"
#include "gui/windows/FingerScrolling.h"

using irr::core::recti;
using irr::gui::IGUIElement;
using irr::gui::IGUIListBox;

namespace {

// The place of a list that needs this height: below its box or, without enough room, above it. It is counted
// from the box's corner.
recti placeList(const recti& box, const recti& screen, int height, int itemHeight) {
  const int below = screen.LowerRightCorner.Y - box.LowerRightCorner.Y;
  const int above = box.UpperLeftCorner.Y - screen.UpperLeftCorner.Y;
  const bool isBelow = height <= below || below >= above;
  const int wholeRows = std::max(1, (isBelow ? below : above) / itemHeight) * itemHeight;
  height = std::min(height, wholeRows);
  const int top = isBelow ? box.getHeight() : -height;
  return recti(0, top, box.getWidth(), top + height);
}

// Whenever a combo box opens, the engine makes a new list with rows as high as their text. This invisible
// child of the combo box is drawn before the list, and enlarges it first.
class ListEnlarger : public IGUIElement {
 public:
  static ListEnlarger& of(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIComboBox* comboBox) {
    if (IGUIElement* found = comboBox->getElementFromId(id)) return *static_cast<ListEnlarger*>(found);
    const auto created = engine::Ref<ListEnlarger>::adopt(new ListEnlarger(gui, comboBox));
    return *created;
  }

  void draw() override {
    IGUIListBox* open = findList();
    if (open == enlarged.get()) return;
    enlarged = engine::Ref<IGUIListBox>::share(open);
    if (open) enlarge(*open);
  }

  irr::s32 itemHeight = 0;

 private:
  static constexpr irr::s32 id = -0x4C6973;  // used by no other element

  ListEnlarger(irr::gui::IGUIEnvironment* gui, IGUIElement* comboBox)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, comboBox, id, {}) {
    setVisible(false);
  }

  IGUIListBox* findList() const {
    for (IGUIElement* child : Parent->getChildren())
      if (child->getType() == irr::gui::EGUIET_LIST_BOX) return static_cast<IGUIListBox*>(child);
    return nullptr;
  }

  void enlarge(IGUIListBox& list) {
    const int rows = std::max(1, int(list.getItemCount()));
    const recti screen = Environment->getRootGUIElement()->getAbsolutePosition();
    list.setItemHeight(itemHeight);
    list.setRelativePosition(placeList(Parent->getAbsolutePosition(), screen, rows * itemHeight, itemHeight));
    list.setSelected(list.getSelected());  // scrolls it into view
    addFingerScrolling(Environment, &list);
  }

  // The reference keeps the next list from getting the same address.
  engine::Ref<IGUIListBox> enlarged;
};

// The engine places the chosen item's text directly at the box's rim.
void moveTextOffRim(IGUIElement* comboBox, int distance) {
  for (IGUIElement* child : comboBox->getChildren()) {
    recti place = child->getRelativePosition();
    place.UpperLeftCorner.X = distance;
    if (child->getType() == irr::gui::EGUIET_STATIC_TEXT) child->setRelativePosition(place);
  }
}

}  // namespace

void setItemHeight(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIComboBox* comboBox, irr::s32 height) {
  moveTextOffRim(comboBox, gui->getSkin()->getSize(irr::gui::EGDS_TEXT_DISTANCE_X));
  ListEnlarger::of(gui, comboBox).itemHeight = std::max(1, height);
}
