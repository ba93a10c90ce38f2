#pragma once

#include <optional>

#include "map2d/view/MapView.h"

// The map under one finger: dragged, flung, tapped to a new centre, and let go with the aircraft again when
// the pilot leaves it alone. The aircraft then keeps the place in the panel that he has given it. Points
// count from the panel's corner, times are seconds.
class FreeMode {
 public:
  explicit FreeMode(MapView& view) : view(view) {}

  // Track up can't be moved.
  void press(const irr::core::vector2df& point, double now);
  // These two only while the view is panning.
  void move(const irr::core::vector2df& point, double now);
  void release(const irr::core::vector2df& point, double now);
  // The ground stays where the finger has brought it.
  void endPan();

  void centreOnAircraft(double now);
  // The pilot is still at work.
  void keepAlive(double now) { lastInput = now; }
  void follow();

  // Once a frame.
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
