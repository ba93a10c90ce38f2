#pragma once

#include "gui/elements/containers/ElementList.h"

// Places elements one after the other in a container: in a row along x, else in a column.
struct LineLayout {
  bool alongX;
  // True: the elements share the container's whole length, in the ratio of their spaces. False: each space is
  // a share of that length, and the line may be longer or shorter than the container.
  bool fillsLength;

  // How much longer the line is than the container, in pixels; 0 when it isn't.
  int measureExtent(const ElementList& elements, const irr::core::recti& container) const;
  // The first element begins at `offset`.
  void place(const ElementList& elements, const irr::core::recti& container, int offset) const;

 private:
  int lengthOf(const irr::core::recti& container) const;
  float scaleOf(const ElementList& elements) const;
};
