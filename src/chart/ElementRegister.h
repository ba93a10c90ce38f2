#pragma once

#include "chart/names/NameIndex.h"
#include "chart/tree/AreaTree.h"

// The indices of all elements, by place and by name.
struct ElementRegister {
  AreaTree tree;
  NameIndex names;  // in upper case

  // Enters an element that no chart file lists, such as one of the pilot's own.
  void insert(const IChartElement& element, int index);
  void remove(int index);
};
