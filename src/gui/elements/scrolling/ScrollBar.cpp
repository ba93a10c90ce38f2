/*
 * Turns mouse events into a position along the track and passes it to the linked content through
 * setPos. The skin extension gives the thumb's length; what is left of the track is the travel,
 * and the drawn place and the finger's way are both measured against it. A press on the thumb
 * starts a drag, later moves are counted from that press, and a release without a drag brings the
 * thumb to the finger.
 */
#include "gui/elements/scrolling/ScrollBar.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "gui/elements/scrolling/IScrollable.h"
#include "gui/elements/scrolling/ScrollBarSkinExtension.h"

using irr::f32;
using irr::core::recti;
using irr::core::vector2di;

ScrollBar::ScrollBar(irr::gui::IGUIEnvironment* environment, f32 recommendedSpace, bool alongX, irr::s32 id,
                     void* data, irr::gui::IGUIElement* parent, const recti& rectangle)
    : IAggregatableGUIElement(environment, recommendedSpace, 1, recommendedSpace, 1, false, false, id, data,
                              parent, rectangle),
      alongX(alongX) {}

ScrollBar::~ScrollBar() { unlinkScrollable(); }

// Stores the value unchecked; moveByFinger and moveByWheel limit it to 0 to 1 before they call
// this.
void ScrollBar::setPos(f32 value, bool notify) {
  position = value;
  if (notify && linkedScrollable) linkedScrollable->OnScrollBarChanged(this);
}

void ScrollBar::linkToScrollable(IScrollable* scrollable) {
  // Ends the mutual calls: linkToScrollBar calls back here when the bar already holds this
  // content.
  if (scrollable == linkedScrollable) return;
  unlinkScrollable();
  linkedScrollable = scrollable;
  scrollable->linkToScrollBar(this);
}

void ScrollBar::unlinkScrollable() {
  // The pointer is cleared first, so the call back from unlinkScrollBar finds nothing to unlink.
  if (IScrollable* scrollable = std::exchange(linkedScrollable, nullptr)) scrollable->unlinkScrollBar();
}

int ScrollBar::getThumbLength() const {
  const auto* extension = getSkinExtension<ScrollBarSkinExtension>();
  return extension ? extension->getThumbLength(getTrackLength()) : 0;
}

recti ScrollBar::getThumb() const {
  const int length = getThumbLength();
  // On a track of 200 pixels, a thumb of 40 has 160 to travel, so position 0.5 puts it 80 pixels
  // from the start.
  const int offset = std::lround((getTrackLength() - length) * position);
  recti thumb = AbsoluteRect;
  if (alongX) {
    thumb.UpperLeftCorner.X += offset;
    thumb.LowerRightCorner.X = thumb.UpperLeftCorner.X + length;
  } else {
    thumb.UpperLeftCorner.Y += offset;
    thumb.LowerRightCorner.Y = thumb.UpperLeftCorner.Y + length;
  }
  return thumb;
}

void ScrollBar::drawBackground() {
  if (auto* extension = getSkinExtension<ScrollBarSkinExtension>())
    extension->drawScrollbar(this, getThumb(), AbsoluteRect, &AbsoluteClippingRect, drag.has_value());
}

void ScrollBar::moveByFinger(double wanted) { setPos(f32(std::clamp(wanted, 0.0, 1.0)), true); }

void ScrollBar::moveByWheel(f32 notches) {
  constexpr f32 stepOfUnlinkedBar = 0.25f;
  const f32 step = linkedScrollable ? linkedScrollable->getScrollStepSize() : stepOfUnlinkedBar;
  // A positive turn moves towards the start: an unlinked bar at 0.5 goes to 0.25 with one notch.
  setPos(std::clamp(position - notches * step, 0.0f, 1.0f), true);
}

bool ScrollBar::handleEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return IAggregatableGUIElement::handleEvent(event);

  const vector2di finger(event.MouseInput.X, event.MouseInput.Y);
  const int thumbLength = getThumbLength();
  const double travel = getTrackLength() - thumbLength;
  switch (event.MouseInput.Event) {
    case irr::EMIE_LMOUSE_PRESSED_DOWN:
      // Drops a drag whose release never arrived here; a press beside the thumb starts none.
      drag.reset();
      if (getThumb().isPointInside(finger)) drag = Drag{along(finger), position};
      break;
    case irr::EMIE_MOUSE_MOVED:
      // With a travel of 160, a finger 40 pixels beyond its press adds 0.25. A thumb as long as
      // the track has no travel, and the test avoids dividing by 0.
      if (drag && travel > 0) moveByFinger(drag->position + (along(finger) - drag->finger) / travel);
      break;
    case irr::EMIE_LMOUSE_LEFT_UP:
      // Half the thumb is taken off so that its centre lands under the finger: with a thumb of 40
      // and a travel of 160, a tap at 100 gives (100 - 20) / 160 = 0.5.
      if (!drag && travel > 0 && AbsoluteRect.isPointInside(finger))
        moveByFinger((along(finger - AbsoluteRect.UpperLeftCorner) - thumbLength * 0.5) / travel);
      drag.reset();
      break;
    case irr::EMIE_MOUSE_WHEEL:
      moveByWheel(event.MouseInput.Wheel);
      // The wheel ends here and isn't handed to the base class, unlike the other mouse events.
      return true;
    default:
      break;
  }
  return IAggregatableGUIElement::handleEvent(event);
}
