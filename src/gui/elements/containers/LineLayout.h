#pragma once

#include "gui/elements/containers/ElementList.h"

// Places elements one after the other in a container: in a row along x, else in a column.
struct LineLayout {
  bool alongX;
  // The elements share the whole length, in the ratio of their spaces. Otherwise each space is a share of the
  // length, and the line may be longer or shorter.
  bool fillsLength;

  // How much longer the line is than the container, in pixels.
  int measureExtent(const ElementList& elements, const irr::core::recti& container) const;
  // The first element begins at `offset`.
  void place(const ElementList& elements, const irr::core::recti& container, int offset) const;

 private:
  int lengthOf(const irr::core::recti& container) const;
  float scaleOf(const ElementList& elements) const;
};
