#pragma once

#include <optional>

#include "engine/Engine.h"

class IPanel;
class IPanelContext;
class MapView;
struct MapFrame;

// The strip along the right edge of a map that follows the aircraft. Pushing it up zooms in, and a tap on one
// of its ends zooms by a step. Points count from the panel's corner.
class ZoomStrip {
 public:
  ZoomStrip(IPanelContext& context, const IPanel& panel, MapView& view);

  // False when the point isn't on the strip.
  bool press(const irr::core::vector2di& point);
  // `move` and `release` may be called only while the strip is held.
  void move(const irr::core::vector2di& point);
  void release(const irr::core::vector2di& point);
  void cancel() { held.reset(); }
  bool isHeld() const { return held.has_value(); }

  void draw(const MapFrame& frame);

 private:
  struct Grip {
    int y;
    double zoom;
    bool isTap = true;
  };

  // The strip's place, in the rows that no other panel covers.
  irr::core::recti getPlace() const;

  IPanelContext& context;
  const IPanel& panel;
  MapView& view;
  irr::video::ITexture *picture, *pressedPicture, *plus, *minus;
  std::optional<Grip> held;
};
