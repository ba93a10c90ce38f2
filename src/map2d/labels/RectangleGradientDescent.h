#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/Engine.h"

// Turns rectangles round their anchors, a little at a time, to where they overlap each other less. In pixels,
// y downward.
struct RectangleGradientDescent {
  using Box = irr::core::rect<double>;

  struct Rectangle {
    double x = 0, y = 0;  // the anchor
    double width = 0, height = 0;
    double angle = 0;                          // from the anchor, radians clockwise from above
    double anchorWidth = 0, anchorHeight = 0;  // a box round the anchor, which it touches
    std::optional<Box> limit = std::nullopt;   // that it must stay in

    Box convertToRect() const;
    Box getAnchorBox() const;
    // It is there for its anchor's box alone.
    bool isEmpty() const { return width <= 0 || height <= 0; }
  };

  struct Settings {
    unsigned iterations = 400;
    double step = irr::core::DEGTORAD64;  // radians; a rectangle turns by half of it in an iteration
    double threshold = 0.01;              // square pixels per radian: a smaller gain isn't worth a turn
    bool useAnchors = false;              // keep off the others' anchor boxes too
  };

  // True when none would turn any more; false when the iterations ran out, or `shallStop` said so after one.
  bool optimize(const Settings& settings, const std::function<bool()>& shallStop = nullptr);
  // Small turns can't take a rectangle out from between two others. Each that still overlaps, or has been
  // pushed to a corner of its anchor's box, goes to the nearest better place, if there is one.
  void jumpToFreePlaces(bool useAnchors);

  std::vector<Rectangle> rectangles;
};
