/*
 * Keeps an element's size wishes for two states and the flag that chooses between them, so a
 * switch also changes what a container lays out. Events enter at OnEvent and run through
 * handleEvent, where a press and a release together switch the element, and then go on to the
 * parent. Position updates set the clipping rectangle, and draw and OnPostRender rely on it to
 * skip an element that is out of view.
 */
#include "gui/elements/base/IAggregatableGUIElement.h"

#include <utility>

#include "gui/ElementInUse.h"
#include "gui/TellParent.h"

using irr::f32;
using irr::core::recti;

IAggregatableGUIElement::IAggregatableGUIElement(irr::gui::IGUIEnvironment* environment, f32 recommendedSpace,
                                                 f32 aspectRatio, f32 recommendedActiveSpace,
                                                 f32 activeAspectRatio, bool maintainAspectRatio,
                                                 bool activatable, irr::s32 id, void* data,
                                                 irr::gui::IGUIElement* parent, const recti& rectangle)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, environment, parent, id, rectangle),
      recommendedSpace(recommendedSpace),
      aspectRatio(aspectRatio),
      recommendedActiveSpace(recommendedActiveSpace),
      activeAspectRatio(activeAspectRatio),
      maintainAspectRatio(maintainAspectRatio),
      activatable(activatable),
      data(data) {
  setName("IAggregatableGUIElement");
}

f32 IAggregatableGUIElement::getAspectRatio() const { return active ? activeAspectRatio : aspectRatio; }
bool IAggregatableGUIElement::mustMaintainAspectRatio() const { return maintainAspectRatio; }
f32 IAggregatableGUIElement::getRecommendedSpace() const {
  return active ? recommendedActiveSpace : recommendedSpace;
}
void IAggregatableGUIElement::setRecommendedSpace(f32 space) { recommendedSpace = space; }
void IAggregatableGUIElement::setRecommendedActiveSpace(f32 space) { recommendedActiveSpace = space; }
f32 IAggregatableGUIElement::getExtentAlong(f32 length) const { return getRecommendedSpace() * length; }

// With a length of 1000, a space of 0.2 and a ratio of 2, the element is 200 wide and 100 high in
// a row, but 200 high and 400 wide in a column.
f32 IAggregatableGUIElement::getExtentAcross(bool alongX, f32 length, f32 defaultExtent) const {
  if (!mustMaintainAspectRatio()) return defaultExtent;
  const f32 space = getExtentAlong(length);
  return alongX ? space / getAspectRatio() : space * getAspectRatio();
}

bool IAggregatableGUIElement::isActive() const { return active; }
void IAggregatableGUIElement::setActivationLock(bool locked) { activationLock = locked; }
void* IAggregatableGUIElement::getData() const { return data; }
void IAggregatableGUIElement::setData(void* value) { data = value; }

// The new state is stored before the parent is told, so a handler that calls isActive gets the new
// answer. Setting the same value again tells nobody.
void IAggregatableGUIElement::setActive(bool value, bool notify) {
  const bool isChange = value != active;
  active = value;
  if (notify && isChange) tellParent(this, engine::EGET_ELEMENT_NOTICE, Parent);
}

bool IAggregatableGUIElement::OnEvent(const irr::SEvent& event) {
  const ElementInUse inUse(Environment, this);
  return handleEvent(event);
}

bool IAggregatableGUIElement::handleEvent(const irr::SEvent& event) {
  if (event.EventType == irr::EET_MOUSE_INPUT_EVENT) {
    if (event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) pressed = true;
    // The press is cleared even when the element is locked, so that the pressed highlight ends.
    // The lock is read only at the release, which lets a container set it during a drag.
    if (event.MouseInput.Event == irr::EMIE_LMOUSE_LEFT_UP && pressed) {
      pressed = false;
      if (activatable && !activationLock) setActive(!isActive(), true);
    }
  }
  return Parent && Parent->OnEvent(event);
}

bool IAggregatableGUIElement::updateOwnPosition() {
  recalculateAbsolutePosition(false);
  // An element beyond the view would otherwise keep a clipping rectangle at the view's edge, where a finger
  // could hit it.
  constexpr irr::s32 nowhere = -1'000'000;
  // An element that has just left the view still returns true once, so that its children get the
  // far-away clipping rectangle too. After that the answer is false until it comes back.
  const bool wasOutOfView = std::exchange(outOfView, !isInView());
  // The rectangle has no width, so isInView stays false until the next update.
  if (outOfView) AbsoluteClippingRect = recti(nowhere, nowhere, nowhere, nowhere);
  return !(wasOutOfView && outOfView);
}

bool IAggregatableGUIElement::isInView() const {
  return AbsoluteClippingRect.getWidth() > 0 && AbsoluteClippingRect.getHeight() > 0;
}

void IAggregatableGUIElement::updateAbsolutePosition() {
  if (!updateOwnPosition()) return;
  for (IGUIElement* child : Children) child->updateAbsolutePosition();
}

ISkinExtension* IAggregatableGUIElement::findSkinExtension() const {
  const IExtendableSkin* skin = asExtendableSkin(Environment->getSkin());
  return skin ? skin->getExtension(IAggregatableSkinExtension::extensionName, ID) : nullptr;
}

void IAggregatableGUIElement::draw() {
  if (!isVisible() || !isInView()) return;
  drawBackground();
  drawHighlight();
  IGUIElement::draw();
}

// The engine passes this call down the tree, so the children of an element out of view miss it as
// well.
void IAggregatableGUIElement::OnPostRender(irr::u32 time) {
  if (isInView()) IGUIElement::OnPostRender(time);
}

void IAggregatableGUIElement::drawHighlight() {
  // The active highlight wins when an active element is pressed.
  if (!active && !pressed) return;
  auto* extension = getSkinExtension();
  if (!extension) return;
  if (active)
    extension->drawHighlight(this, AbsoluteRect, &AbsoluteClippingRect);
  else
    extension->drawPressedHighlight(this, AbsoluteRect, &AbsoluteClippingRect);
}
