#pragma once

#include <optional>

#include "map2d/view/MapView.h"
#include "symbols/MapPainter.h"

class IPanel;
class IPlanningContext;
class IProcedure;
struct MapFrame;

// Lets the finger drag a leg of the flight plan. Dragging the knob at the leg's end moves that end, or throws
// the leg away. Dragging its path inserts a new leg before it. The finger snaps to elements that can be flown
// to. Points count from the panel's corner.
class LegDrag {
 public:
  LegDrag(IPlanningContext& context, const IPanel& panel, MapView& view);

  // False when no leg is at that point, or the plan is locked.
  bool press(const MapFrame& frame, const irr::core::vector2df& point);
  // `move` and `release` may be called only while a drag is active. A drop outside the panel changes nothing.
  void move(const MapFrame& frame, const irr::core::vector2df& point);
  void release(const MapFrame& frame, const irr::core::vector2df& point);
  void cancel();
  // Ends the drag if its leg has left the plan. Must be called before anything else in a frame or an event.
  void checkLeg();

  bool isActive() const { return drag.has_value(); }
  // The leg that is held by its knob; null without one.
  const IProcedure* getDraggedEnd() const { return drag && drag->movesEnd ? drag->leg : nullptr; }

  void draw(const MapFrame& frame);

 private:
  struct Drag {
    IProcedure* leg;
    bool movesEnd;
    MapView::Mode formerMode;
    irr::core::vector2df point = {};
    std::optional<int> snapElement = std::nullopt;
  };

  void snap(const MapFrame& frame);
  void drop();
  irr::core::recti getBin() const;
  std::optional<ChartPosition> getFarEnd() const;
  void drawSnapElement(const MapFrame& frame);

  IPlanningContext& context;
  const IPanel& panel;
  MapView& view;
  MapPainter painter;
  irr::video::ITexture *bin, *line, *knob, *handle;
  std::optional<Drag> drag;
};
