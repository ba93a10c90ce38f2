#pragma once

#include "engine/Engine.h"

class IPanelContext;
class MapView;

// The buttons in a map's lower left corner: the compass, which changes between north up and track up, and the
// lock against dragging the flight plan. Points count from the panel's corner.
class CornerButtons {
 public:
  CornerButtons(IPanelContext& context, MapView& view);

  // False when the point is on neither button.
  bool press(const irr::core::vector2di& point);
  // Acts when the finger is still on the button.
  void release(const irr::core::vector2di& point);

  void draw();

 private:
  enum Button { NONE, COMPASS, LOCK };

  Button find(const irr::core::vector2di& point) const;
  irr::core::recti getPlace(Button button) const;
  int getSide() const;
  bool isWhereMessagesStand() const;
  void toggleLock();
  void drawCompass();

  IPanelContext& context;
  MapView& view;
  irr::video::ITexture *dial, *turningNeedle, *northUpNeedle, *closedLock, *openLock;
  Button pressed = NONE;
};
