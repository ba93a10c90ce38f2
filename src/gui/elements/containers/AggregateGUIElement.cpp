/*
 * Lays out two lists of elements along one line and moves them by a scroll offset. Most changes
 * only set layoutDirty; prepareFrame, run when the background is drawn, then lets the scroll coast
 * and places the elements once for all changes. Mouse events come up from the elements inside,
 * which have handled them first, and drive the scroll and the activation lock. Notices from
 * elements end here and go on as a list event. The lists must match the engine's tree of children,
 * so elements are added and removed through the methods here.
 */
#include "gui/elements/containers/AggregateGUIElement.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/time/Timing.h"
#include "gui/TellParent.h"
#include "gui/elements/containers/AggregateSkinExtension.h"
#include "gui/elements/scrolling/ScrollBar.h"

using irr::f32;
using irr::core::recti;

AggregateGUIElement::AggregateGUIElement(irr::gui::IGUIEnvironment* environment, f32 recommendedSpace,
                                         f32 aspectRatio, f32 recommendedActiveSpace, f32 activeAspectRatio,
                                         bool maintainAspectRatio, bool alongX, bool scrollable,
                                         const Elements& subElements, const Elements& activatedSubElements,
                                         bool activatable, irr::s32 id, void* data,
                                         irr::gui::IGUIElement* parent, const recti& rectangle)
    : IAggregatableGUIElement(environment, recommendedSpace, aspectRatio, recommendedActiveSpace,
                              activeAspectRatio, maintainAspectRatio, activatable, id, data, parent,
                              rectangle),
      line{alongX, !scrollable},
      scroll(KineticScroll::getSlowestSpeed(environment->getVideoDriver()->getScreenSize())),
      scrollable(scrollable) {
  setName("AggregateGUIElement");
  for (const auto& element : subElements) addSubElement(element);
  for (const auto& element : activatedSubElements) addActivatedSubElement(element);
  // The container starts in its normal state. The constructor's parameter has the same name, so
  // this-> is needed to reach the member.
  this->activatedSubElements.setVisible(false);
}

void AggregateGUIElement::addSubElement(const engine::Ref<IAggregatableGUIElement>& element) {
  // The engine's addChild takes a reference, which keeps the bare pointer in the list valid. It
  // comes first because it also takes the element from its old parent: if that is this container,
  // removeChild drops it from its list, and add then puts it at the end.
  addChild(element.get());
  subElements.add(element.get());
  layoutDirty = true;
}

void AggregateGUIElement::addActivatedSubElement(const engine::Ref<IAggregatableGUIElement>& element) {
  addChild(element.get());
  activatedSubElements.add(element.get());
  layoutDirty = true;
}

// The index isn't checked, so it must be less than getSubElementCount.
void AggregateGUIElement::removeSubElement(unsigned index) { removeChild(subElements[index]); }
void AggregateGUIElement::removeActivatedSubElement(unsigned index) {
  removeChild(activatedSubElements[index]);
}

// The element leaves the lists before the base class gives up its reference, which may destroy it.
// A child in neither list is simply removed.
void AggregateGUIElement::removeChild(irr::gui::IGUIElement* child) {
  subElements.remove(child);
  activatedSubElements.remove(child);
  layoutDirty = true;
  IAggregatableGUIElement::removeChild(child);
}

void AggregateGUIElement::clear() {
  // The lists are emptied first, or removeChild would search them for each element.
  const ElementList removed[] = {std::exchange(subElements, {}), std::exchange(activatedSubElements, {})};
  // Runs over the local lists, as removeChild changes the members. Children that are in neither
  // list stay.
  for (const ElementList& list : removed)
    for (auto* element : list) removeChild(element);
}

// Looks only at the elements of the normal state. When none is active, the caller's pointer keeps
// its old value.
int AggregateGUIElement::getSingleSelected(IAggregatableGUIElement** element) const {
  const int index = subElements.findActive();
  if (element && index >= 0) *element = subElements[index];
  return index;
}

void AggregateGUIElement::setActive(bool active) {
  // Without elements for the active state, the normal ones stay visible in both states.
  if (activatedSubElements.size() > 0) {
    subElements.setVisible(!active);
    activatedSubElements.setVisible(active);
  }
  layoutDirty = true;
  // This comes last: whoever is told may change or remove the container.
  setActive(active, true);
}

// A container among the elements passes the lock on to its own, so a drag locks nested rows too.
void AggregateGUIElement::setActivationLock(bool locked) {
  subElements.setActivationLock(locked);
  activatedSubElements.setActivationLock(locked);
  IAggregatableGUIElement::setActivationLock(locked);
}

int AggregateGUIElement::getViewLength() const {
  return line.alongX ? AbsoluteRect.getWidth() : AbsoluteRect.getHeight();
}

void AggregateGUIElement::onScrolled() {
  layoutDirty = true;
  if (scrollBar) scrollBar->setPos(scroll.getPosition(), false);
}

void AggregateGUIElement::setScrollPosition(f32 position, bool updateBar) {
  scroll.setPosition(position);
  layoutDirty = true;
  if (updateBar && scrollBar) scrollBar->setPos(position, false);
}

void AggregateGUIElement::scrollIntoView(const irr::gui::IGUIElement* element, int top, int bottom) {
  // Takes the container's own child that holds the element. Only this is sure to know its place: what is out
  // of view isn't laid out.
  while (element && element->getParent() != this) element = element->getParent();
  // The element is null here when it doesn't lie inside this container. canScroll also rules out
  // an extent of 0, by which the position is divided below.
  if (!element || !canScroll()) return;
  const recti row = element->getAbsolutePosition();
  const int tooLow = std::max(0, row.LowerRightCorner.Y - bottom);
  const int tooHigh = std::max(0, top - row.UpperLeftCorner.Y);
  if (tooLow == 0 && tooHigh == 0) return;
  // The scroll offset is negative once the content has moved. With an offset of -100, an extent of
  // 400 and a row 50 pixels too low, the new offset is 50 + 100 = 150, which gives the position
  // 0.375.
  const f32 offset = f32(tooLow - tooHigh - scroll.getOffset());
  setScrollPosition(std::clamp(offset / f32(scroll.getExtent()), 0.0f, 1.0f), true);
}

void AggregateGUIElement::OnScrollBarChanged(ScrollBar*) {
  // The bar is the source of this position, so it isn't set again.
  if (scrollBar) setScrollPosition(scrollBar->getPos(), false);
}

f32 AggregateGUIElement::getScrollStepSize() const {
  // A notch moves about a quarter of the view, so that a whole number of notches covers the content.
  constexpr f32 shareOfView = 0.25f;
  const f32 extent = scroll.getExtent();
  // With an extent of 1000 and a view of 800, a quarter of the view is 200, which makes 5 notches
  // of 0.2 each. One pixel more, 0.001, keeps rounding from leaving the last notch short of the
  // end.
  return extent <= 0 ? 0 : 1 / extent + 1 / std::ceil(extent / (shareOfView * getViewLength()));
}

void AggregateGUIElement::scrollByWheel(f32 notches) {
  // Positive notches lead towards the start: from 0.5, one notch with a step of 0.201 leads to
  // 0.299.
  const f32 position = scroll.getPosition() - notches * getScrollStepSize();
  setScrollPosition(std::clamp(position, 0.0f, 1.0f), true);
}

// The container's own rectangle must be current before the extent is measured from it. There is no
// loop over the children, because setting an element's relative position in place makes the engine
// update it and what it holds.
void AggregateGUIElement::updateAbsolutePosition() {
  const bool isSeen = updateOwnPosition();
  if (!isSeen && !layoutDirty) return;
  layoutDirty = false;
  const int offset = scroll.getOffset();
  // The longer list decides, so the range of scrolling is the same in both states. A new extent
  // can change the offset, and then the bar has to follow.
  scroll.setExtent(std::max(line.measureExtent(subElements, AbsoluteRect),
                            line.measureExtent(activatedSubElements, AbsoluteRect)));
  if (scrollBar && scroll.getOffset() != offset) scrollBar->setPos(scroll.getPosition(), false);
  line.place(subElements, AbsoluteRect, scroll.getOffset());
  line.place(activatedSubElements, AbsoluteRect, scroll.getOffset());
}

double AggregateGUIElement::getTime() const { return getSecs(); }

void AggregateGUIElement::prepareFrame() {
  // Scrolling marks the layout dirty, so it comes before the layout and the frame already shows
  // the new offset.
  if (scroll.update(getTime())) onScrolled();
  if (layoutDirty) updateAbsolutePosition();
  scroll.onShown();
}

void AggregateGUIElement::drawBackground() {
  prepareFrame();
  if (auto* extension = getSkinExtension<AggregateSkinExtension>())
    extension->drawSunkenPane(this, AbsoluteRect, &AbsoluteClippingRect);
}

bool AggregateGUIElement::handleEvent(const irr::SEvent& event) {
  if (event.EventType == irr::EET_MOUSE_INPUT_EVENT) return handleMouse(event);
  const bool isElementNotice =
      event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == engine::EGET_ELEMENT_NOTICE;
  if (!isElementNotice) return IAggregatableGUIElement::handleEvent(event);
  // The notice stops here, so an outer container hears of the change only through the list event.
  onElementNotice(event.GUIEvent.Caller);
  return true;
}

bool AggregateGUIElement::handleMouse(const irr::SEvent& event) {
  const int finger = line.alongX ? event.MouseInput.X : event.MouseInput.Y;
  // In shares of the view. A finger that moves further pushes the list, and doesn't tap.
  constexpr f32 longestTap = 0.01f;

  switch (event.MouseInput.Event) {
    case irr::EMIE_LMOUSE_PRESSED_DOWN:
      // The element under the finger has already noted the press, but the lock keeps the release
      // from switching it.
      if (scroll.isCoasting()) setActivationLock(true);  // this tap only stops the list
      if (canScroll()) scroll.press(finger, getTime());
      break;
    case irr::EMIE_MOUSE_MOVED:
      if (!scroll.isDragging()) break;
      if (scroll.drag(finger)) onScrolled();
      // In a view of 800 pixels, a push of more than 8 locks the elements. Moving the finger back
      // doesn't unlock them; the release does.
      if (std::abs(scroll.getPush()) > longestTap * getViewLength()) setActivationLock(true);
      break;
    case irr::EMIE_LMOUSE_LEFT_UP: {
      // The elements inside have handled the release already, and this one does now. Only then taps count
      // again.
      const bool isHandled = IAggregatableGUIElement::handleEvent(event);
      // Unlocking earlier would let the container itself switch at the end of a drag, since the
      // call above reads the lock.
      setActivationLock(false);
      scroll.release(getTime());
      return isHandled;
    }
    case irr::EMIE_MOUSE_WHEEL:
      // A container that isn't scrollable leaves the wheel to its parent, so a list around it can
      // scroll. A scrollable one keeps the event even at its end.
      if (!scrollable) break;
      scrollByWheel(event.MouseInput.Wheel);
      return true;
    default:
      break;
  }
  return IAggregatableGUIElement::handleEvent(event);
}

void AggregateGUIElement::onElementNotice(irr::gui::IGUIElement* element) {
  // A notice can also come from deeper inside. Such an element is passed on to the parent, but
  // doesn't affect the choice here, and the cast below is made only for elements in the lists.
  const bool isOurs = subElements.holds(element) || activatedSubElements.holds(element);
  if (isOurs) {
    layoutDirty = true;  // an element may want another space in its active state
    const bool isSwitchedOn = static_cast<IAggregatableGUIElement*>(element)->isActive();
    // Switching an element off leaves the others alone, so it is possible that none is active.
    if (isSwitchedOn && !multiSelectable) {
      subElements.deactivateAllBut(element);
      activatedSubElements.deactivateAllBut(element);
    }
  }
  tellParent(this, irr::gui::EGET_LISTBOX_CHANGED, element);
}
