#pragma once

#include <optional>

#include "gui/elements/base/IAggregatableGUIElement.h"

class IScrollable;

// A bar whose thumb shows and moves the position of the content that it's linked to: 0 at the start, 1 at the
// end. The thumb can be dragged, and a tap on the track moves it there.
class ScrollBar : public IAggregatableGUIElement {
 public:
  // The id chooses the skin extension that draws it.
  ScrollBar(irr::gui::IGUIEnvironment* environment, irr::f32 recommendedSpace, bool alongX, irr::s32 id,
            void* data = nullptr, irr::gui::IGUIElement* parent = nullptr,
            const irr::core::recti& rectangle = {});
  ~ScrollBar() override;

  // With `notify` the linked content is moved too.
  void setPos(irr::f32 position, bool notify);
  irr::f32 getPos() const { return position; }

  // Links and unlinks can be made here or at the content. A new link ends the former links of both sides.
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
