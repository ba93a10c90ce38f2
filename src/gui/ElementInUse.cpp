#include "gui/ElementInUse.h"

#include <utility>
#include <vector>

#include "gui/FindGUIElement.h"

using irr::gui::IGUIElement;
using irr::gui::IGUIEnvironment;

namespace {

// Holds the removed elements until the next frame. It is an invisible child of the GUI's root: so it is told
// of each frame, and is deleted with the GUI.
class RemovedElements : public IGUIElement {
 public:
  static RemovedElements& of(IGUIEnvironment* gui) {
    IGUIElement* root = gui->getRootGUIElement();
    if (IGUIElement* found = root->getElementFromId(id)) return *static_cast<RemovedElements*>(found);
    const auto created = engine::Ref<RemovedElements>::adopt(new RemovedElements(gui, root));
    return *created;
  }

  void keep(engine::Ref<IGUIElement> element) { elements.push_back(std::move(element)); }

  void OnPostRender(irr::u32) override {
    if (elements.empty()) return;
    // The engine leaves the focus on removed elements, which would still get the keys. They aren't told that
    // they lose it, because a modal window would refuse.
    const IGUIElement* focused = Environment->getFocus();
    if (focused && !isInTree(focused, Environment)) Environment->removeFocus(nullptr);
    const auto unused = std::exchange(elements, {});  // deleting them may remove other elements
  }

 private:
  static constexpr irr::s32 id = -0x52656D;  // used by no other element

  RemovedElements(IGUIEnvironment* gui, IGUIElement* root)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, root, id, {}) {
    setVisible(false);
  }

  std::vector<engine::Ref<IGUIElement>> elements;
};

}  // namespace

ElementInUse::ElementInUse(IGUIEnvironment* gui, IGUIElement* element)
    : gui(gui), element(engine::Ref<IGUIElement>::share(element)) {}

ElementInUse::~ElementInUse() {
  if (!isInTree(element.get(), gui)) RemovedElements::of(gui).keep(std::move(element));
}
