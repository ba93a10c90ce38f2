#pragma once

#include <optional>

#include "map2d/view/MapView.h"

// Lets one finger move the map: it can be dragged, flung, and tapped to a new centre. When the pilot leaves
// the map alone, it follows the aircraft again, which keeps its new place in the panel. Points count from the
// panel's corner, times are seconds.
class FreeMode {
 public:
  explicit FreeMode(MapView& view) : view(view) {}

  // Does nothing in track up, where the map can't be moved.
  void press(const irr::core::vector2df& point, double now);
  // `move` and `release` may be called only while the view is panning.
  void move(const irr::core::vector2df& point, double now);
  void release(const irr::core::vector2df& point, double now);
  // Ends the drag. The ground stays where the finger has brought it.
  void endPan();

  void centreOnAircraft(double now);
  // Must be called when the pilot has done something else with the map, so that the free mode doesn't end.
  void keepAlive(double now) { lastInput = now; }
  void follow();

  // Called once a frame: moves a gliding map on, and ends the free mode when the pilot has done nothing for a
  // while.
  void update(double now);
  bool isGliding() const { return glide.has_value(); }

 private:
  struct Sample {
    irr::core::vector2df point;
    double time = 0;
  };
  struct Glide {
    MapView::Offset from;
    irr::core::vector2df speed;  // pixels per second
    double start;
  };
  struct Shift {
    MapView::Offset from, to;
    double start;
  };

  void sampleSpeed(const irr::core::vector2df& point, double now);
  bool isTap(const irr::core::vector2df& point, double now) const;
  void updateGlide(double now);
  void updateShift(double now);

  MapView& view;
  Sample pressed, sampled;
  irr::core::vector2df speed;
  bool doesTapCentre = false;
  double lastInput = 0;
  std::optional<Glide> glide;
  std::optional<Shift> shift;
};
