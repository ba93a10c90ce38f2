#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/Engine.h"

// Turns rectangles round their anchors in small steps, to where they overlap each other less. All lengths are
// pixels, with y downward.
struct RectangleGradientDescent {
  using Box = irr::core::rect<double>;

  struct Rectangle {
    double x = 0, y = 0;  // the anchor
    double width = 0, height = 0;
    double angle = 0;                          // direction from the anchor, in radians clockwise from above
    double anchorWidth = 0, anchorHeight = 0;  // a box round the anchor that the rectangle touches
    std::optional<Box> limit = std::nullopt;   // the rectangle must stay within it

    Box convertToRect() const;
    Box getAnchorBox() const;
    // An empty rectangle only keeps the others off its anchor's box.
    bool isEmpty() const { return width <= 0 || height <= 0; }
  };

  struct Settings {
    unsigned iterations = 400;
    double step = irr::core::DEGTORAD64;  // radians; a rectangle turns by half of it in an iteration
    double threshold = 0.01;              // square pixels per radian: a smaller gain isn't worth a turn
    bool useAnchors = false;              // also avoid the anchor boxes of the others
  };

  // True when no rectangle would turn any more. False when the iterations ran out, or when `shallStop`, which
  // is asked after each one, gave true.
  bool optimize(const Settings& settings, const std::function<bool()>& shallStop = nullptr);
  // Small turns can't move a rectangle out from between two others. So each one that still overlaps, or that
  // touches only a corner of its anchor's box, jumps to the nearest better place, if there is one.
  void jumpToFreePlaces(bool useAnchors);

  std::vector<Rectangle> rectangles;
};
