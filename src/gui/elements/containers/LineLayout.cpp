/*
 * Turns the elements' shares of a length into pixel slots, one after the other. A line that fills
 * its container scales the shares to fit and never scrolls; another keeps them as they are and
 * reports how far it sticks out.
 */
#include "gui/elements/containers/LineLayout.h"

#include <algorithm>
#include <cmath>

#include "core/math/Rectangles.h"

using irr::core::recti;

// The last pixel row and column stay free: neighbours share the line between them.
static int usableSide(int side) { return side - 1; }

int LineLayout::lengthOf(const recti& container) const {
  return usableSide(alongX ? container.getWidth() : container.getHeight());
}

float LineLayout::scaleOf(const ElementList& elements) const {
  if (!fillsLength) return 1;
  float sum = 0;
  for (const auto* element : elements) sum += element->getRecommendedSpace();
  // Spaces of 1, 1 and 2 add up to 4, so the scale is 0.25 and they take a quarter, a quarter and
  // a half.
  return sum > 0 ? 1 / sum : 1;
}

int LineLayout::measureExtent(const ElementList& elements, const recti& container) const {
  if (fillsLength) return 0;
  const float length = lengthOf(container);
  float end = 0;
  for (const auto* element : elements) end += element->getExtentAlong(length);
  // Three elements of 0.5 in a length of 600 take 900, so the extent is 300.
  return std::max(0L, std::lround(end - length));
}

void LineLayout::place(const ElementList& elements, const recti& container, int offset) const {
  const float length = scaleOf(elements) * lengthOf(container);
  const int across = usableSide(alongX ? container.getHeight() : container.getWidth());
  float end = 0;
  for (auto* element : elements) {
    // The running end is rounded, not each size, so errors don't add up and no gaps open. Three
    // equal elements in a length of 100 end at 33, 67 and 100.
    const int from = offset + std::lround(end);
    end += element->getExtentAlong(length);
    const int to = offset + std::lround(end);
    const recti slot = alongX ? recti(from, 0, to, across) : recti(0, from, across, to);
    element->setRelativePosition(
        element->mustMaintainAspectRatio() ? fitRatio(slot, element->getAspectRatio()) : slot);
  }
}
