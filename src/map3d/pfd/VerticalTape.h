#pragma once

#include <optional>

#include "map3d/pfd/Pfd.h"

// What the tapes of speed and altitude share: a scale that slides past a box with the value.
class VerticalTape {
 public:
  // Draws the frame in that column, and the caption on top of it. `range` is what the scale spans.
  VerticalTape(const Pfd& pfd, int column, const std::wstring& caption, std::optional<double> value,
               int range);
  // What the tape of that column covers, with its caption and the fields below.
  static irr::core::recti getArea(const Pfd& pfd, int column);

  // These need a value. Shares count across the scale, from 0 at its left.
  float getY(double mark) const;
  float getX(double share) const { return float(inner.UpperLeftCorner.X + share * inner.getWidth()); }
  bool shows(double mark) const;
  // A figure at each step, in multiples of `unitOfFigures`, and a short mark between them. No figure peeps
  // out from under the value or the marker.
  void drawScale(int step, int unitOfFigures, double lowest, const irr::core::recti& marker = {}) const;

  // Round that row, as far as the figures reach.
  irr::core::recti getBox(int y, int height) const;
  void drawBoxWithPointer(const irr::core::recti& box, irr::video::SColor colour) const;
  // Gives the place for the text.
  irr::core::recti drawValueBox() const;
  // Two fields can hang below the frame: 0 and 1.
  irr::core::recti getFieldBelow(int line) const;

  const irr::core::recti frame, inner;

 private:
  Canvas& canvas;
  std::optional<double> value;
  int range;
};
