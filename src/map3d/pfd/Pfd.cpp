/*
 * Turns the canvas size and the settings into places: sizes follow the panel, tapes shrink in a
 * low one, and unbounded values are squeezed onto a bounded scale.
 */
#include "map3d/pfd/Pfd.h"

#include <algorithm>
#include <cmath>

using irr::core::recti;

int Pfd::getSymbolSize() const {
  constexpr double shareOfScreen = 0.32, shareBetweenTapes = 0.9;
  return int(std::min(shareOfScreen * canvas.getScreenHeight(), shareBetweenTapes * (getX(5) - getX(2))));
}

recti Pfd::getTapeFrame(double fromColumn, double toColumn, double height, double freeLines) const {
  const double room = std::max(canvas.getSize().Height - 2 * freeLines * canvas.getTextHeight(), 0.0);
  // Width and height take the same share, so a smaller tape keeps its proportions.
  const double share = height > room ? room / height : 1;
  return boxAround({getX((fromColumn + toColumn) / 2), getMiddleY()},
                   {int(share * (getX(toColumn) - getX(fromColumn))), int(share * height)});
}

recti getInnerBox(const recti& frame) {
  constexpr double shareOfRim = 0.08;
  const irr::core::vector2di inset(int(shareOfRim * std::min(frame.getWidth(), frame.getHeight())));
  return {frame.UpperLeftCorner + inset, frame.LowerRightCorner - inset};
}

double getDeflection(double value, double halfWay) {
  // With `halfWay` 3, the value 3 gives 0.5, 6 gives 0.75 and -3 gives -0.5.
  return std::copysign(1 - std::exp2(-std::abs(value) / halfWay), value);
}

double getSlipDeflection(double slip) { return getDeflection(slip, 0.4); }
