#pragma once

#include <malloc.h>

// What the process has taken from the heap and not given back, large blocks included.
inline double heapBytes() {
  const auto heap = mallinfo2();
  return double(heap.uordblks + heap.hblkhd);
}
