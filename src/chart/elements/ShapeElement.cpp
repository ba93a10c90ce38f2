/*
 * Computes a shape's box from its vertices and records in hasBox whether there is one.
 */
#include "chart/elements/ShapeElement.h"

#include "core/math/Geodesy.h"

bool ShapeElement::recalculateBoundingBox() {
  return hasBox = calculateBoundingBox(boxNorthWest, boxSouthEast, boxSquareMetres, vertices);
}
