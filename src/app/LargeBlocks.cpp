#include "app/LargeBlocks.h"

#include <malloc.h>

void keepLargeBlocksOffTheHeap() {
  constexpr int megabyte = 1 << 20;
  mallopt(M_MMAP_THRESHOLD, megabyte);
  // What the renderer takes and frees in every frame shall not go to the system and back each time.
  mallopt(M_TRIM_THRESHOLD, 32 * megabyte);
}
