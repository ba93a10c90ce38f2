#include "app/LargeBlocks.h"

#include <malloc.h>

void keepLargeBlocksOffTheHeap() {
  constexpr int megabyte = 1 << 20;
  mallopt(M_MMAP_THRESHOLD, megabyte);
  // The renderer allocates and frees much memory in every frame: that must not be returned to the system each
  // time.
  mallopt(M_TRIM_THRESHOLD, 32 * megabyte);
}
