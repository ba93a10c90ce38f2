#pragma once

#include <optional>

#include "map3d/pfd/Pfd.h"

// The direction of flight along the bottom of the view: above it the bearing of the current leg, below it the
// rate of turn and what is left of the leg.
class TrackTape {
 public:
  explicit TrackTape(const Pfd& pfd);
  void draw(std::optional<double> turnRate) const;
  // All that the tape can cover.
  irr::core::recti getArea() const;

 private:
  float getX(double degrees) const;
  void drawScale() const;
  void drawHeading() const;
  void drawSlip() const;
  void drawTurnRate(double degreesPerSecond) const;
  void drawBearing(double degrees) const;
  void drawTarget() const;

  const Pfd& pfd;
  Canvas& canvas;
  int line;  // the height of a row of text
  irr::core::recti frame, inner;
  int marksTop, turnTop, targetTop;
};
