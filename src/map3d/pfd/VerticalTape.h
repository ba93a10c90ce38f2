#pragma once

#include <optional>

#include "map3d/pfd/Pfd.h"

// What the tapes of speed and altitude share: a scale that slides past a box with the value.
class VerticalTape {
 public:
  // Draws the frame in that column, and the caption above it. `range` is the difference between the ends of
  // the scale.
  VerticalTape(const Pfd& pfd, int column, const std::wstring& caption, std::optional<double> value,
               int range);
  // What a tape in that column covers, with its caption and the fields below it.
  static irr::core::recti getArea(const Pfd& pfd, int column);

  // These functions must not be called without a value. `share` counts from the left edge of the scale to 1
  // at the right one.
  float getY(double mark) const;
  float getX(double share) const { return float(inner.UpperLeftCorner.X + share * inner.getWidth()); }
  bool shows(double mark) const;
  // Draws a number at each step, divided by `unitOfFigures`, and a short mark between them. Numbers that
  // would be partly hidden by the value's box or the marker are left out.
  void drawScale(int step, int unitOfFigures, double lowest, const irr::core::recti& marker = {}) const;

  // A box centred on the row `y`, as wide as the column of numbers.
  irr::core::recti getBox(int y, int height) const;
  void drawBoxWithPointer(const irr::core::recti& box, irr::video::SColor colour) const;
  irr::core::recti getValueBox() const;
  // Draws the value's box, and gives the place for its text.
  irr::core::recti drawValueBox() const;
  // The place of a field below the frame: 0 for the upper one, 1 for the lower one.
  irr::core::recti getFieldBelow(int line) const;

  const irr::core::recti frame, inner;

 private:
  Canvas& canvas;
  std::optional<double> value;
  int range;
};
