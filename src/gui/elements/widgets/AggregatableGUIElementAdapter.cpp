/*
 * Wraps elements made by the engine so that rows and columns can hold them. The add functions let
 * the environment make an element with an empty rectangle, and adapt puts it into a new adapter as
 * its child. It gets its real size later, when the adapter is laid out and updateAbsolutePosition
 * stretches it. To reach the engine element again, for instance to read an edit box's text, pass
 * the adapter to getFirstGUIElementChild.
 */
#include "gui/elements/widgets/AggregatableGUIElementAdapter.h"

using irr::f32;
using irr::s32;
using irr::core::recti;
using irr::gui::IGUIElement;
using irr::gui::IGUIEnvironment;

AggregatableGUIElementAdapter::AggregatableGUIElementAdapter(IGUIEnvironment* environment,
                                                             f32 recommendedSpace, f32 aspectRatio,
                                                             bool maintainAspectRatio, IGUIElement* element,
                                                             bool activatable, s32 id, void* data,
                                                             IGUIElement* parent, const recti& rectangle)
    : IAggregatableGUIElement(environment, recommendedSpace, aspectRatio, recommendedSpace, aspectRatio,
                              maintainAspectRatio, activatable, id, data, parent, rectangle) {
  // The engine takes a new reference to the element before removing it from its old parent, so it
  // survives the move.
  addChild(element);
}

void AggregatableGUIElementAdapter::updateAbsolutePosition() {
  if (!updateOwnPosition()) return;
  // A child's rectangle is relative to its parent, so it begins at 0, 0: an adapter from (100, 50)
  // to (300, 90) gives (0, 0) to (200, 40). setRelativePosition also updates the child's absolute
  // position.
  for (IGUIElement* child : Children) child->setRelativePosition(recti({0, 0}, AbsoluteRect.getSize()));
}

static Adapter adapt(IGUIEnvironment* environment, IGUIElement* element, f32 recommendedSpace) {
  // The adapter itself has id 0, since the caller's id goes to the engine element. Its ratio of 1
  // isn't maintained, so the element may be stretched to any shape.
  return engine::adopt(
      new AggregatableGUIElementAdapter(environment, recommendedSpace, 1, false, element, false, 0));
}

Adapter addAggregatableStaticText(IGUIEnvironment* environment, const wchar_t* text,
                                  irr::gui::EGUI_ALIGNMENT alignX, irr::gui::EGUI_ALIGNMENT alignY,
                                  f32 recommendedSpace) {
  // Without a border and with word wrap, so a text wider than its place goes on in further lines.
  auto* element = environment->addStaticText(text, {}, false, true);
  element->setTextAlignment(alignX, alignY);
  return adapt(environment, element, recommendedSpace);
}

Adapter addAggregatableButton(IGUIEnvironment* environment, const wchar_t* text, f32 recommendedSpace,
                              s32 id) {
  // With a null parent the environment hangs the new element under its root, which keeps it alive
  // until the adapter takes it over.
  return adapt(environment, environment->addButton({}, nullptr, id, text), recommendedSpace);
}

Adapter addAggregatableEditBox(IGUIEnvironment* environment, const wchar_t* text, f32 recommendedSpace,
                               bool border, s32 id) {
  return adapt(environment, environment->addEditBox(text, {}, border, nullptr, id), recommendedSpace);
}

Adapter addAggregatableCheckBox(IGUIEnvironment* environment, const wchar_t* text, bool checked,
                                f32 recommendedSpace, s32 id) {
  return adapt(environment, environment->addCheckBox(checked, {}, nullptr, id, text), recommendedSpace);
}

Adapter addAggregatableComboBox(IGUIEnvironment* environment, f32 recommendedSpace, s32 id) {
  // The combo box starts without choices; they have to be added to the engine element, not to the
  // adapter.
  return adapt(environment, environment->addComboBox({}, nullptr, id), recommendedSpace);
}

IGUIElement* getFirstGUIElementChild(IGUIElement* element) {
  // Null and childless elements both give null, so the result needs a test before use.
  if (!element || element->getChildren().empty()) return nullptr;
  return *element->getChildren().begin();
}
