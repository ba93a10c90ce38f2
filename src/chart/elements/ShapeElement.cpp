#include "chart/elements/ShapeElement.h"

#include "core/math/Geodesy.h"

bool ShapeElement::recalculateBoundingBox() {
  return bbAvail = calculateBoundingBox(bbNorthWest, bbSouthEast, bbArea, vertices);
}
