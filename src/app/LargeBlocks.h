#pragma once

// After this call, memory blocks of a megabyte or more are returned to the system when they are freed. By
// default the C library soon takes such blocks from its heap, where the map's pictures would then leave gaps
// of many megabytes.
void keepLargeBlocksOffTheHeap();
