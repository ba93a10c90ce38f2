#pragma once

#include <optional>

#include "gui/elements/base/IAggregatableGUIElement.h"

class IScrollable;

// A bar whose thumb shows and moves the position of the content that it's linked to: 0 at the start, 1 at the
// end. The thumb is dragged, a tap on the track brings it there.
class ScrollBar : public IAggregatableGUIElement {
 public:
  // The id chooses the skin extension that draws it.
  ScrollBar(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace, bool alongX, irr::s32 id,
            void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
            const irr::core::recti& rectangle = {});
  ~ScrollBar() override;

  // With `notify` the content follows.
  void setPos(irr::f32 position, bool notify);
  irr::f32 getPos() const { return position; }

  // Both may be called on either side. Former links of both sides end.
  void linkToScrollable(IScrollable* scrollable);
  void unlinkScrollable();

 protected:
  bool handleEvent(const irr::SEvent& event) override;
  void drawBackground() override;

 private:
  struct Drag {
    int finger;
    irr::f32 position;
  };

  int along(const irr::core::vector2di& place) const { return alongX ? place.X : place.Y; }
  int getTrackLength() const { return along(AbsoluteRect.LowerRightCorner - AbsoluteRect.UpperLeftCorner); }
  int getThumbLength() const;
  irr::core::recti getThumb() const;
  void moveByFinger(double position);
  void moveByWheel(irr::f32 notches);

  bool alongX;
  IScrollable* linkedScrollable = nullptr;
  irr::f32 position = 0;
  std::optional<Drag> drag;
};
