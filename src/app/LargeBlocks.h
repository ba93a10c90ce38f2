#pragma once

// From now on blocks of a megabyte or more go back to the system when they are freed. Left to itself the C
// library soon takes them from its heap, where the map's pictures then leave holes of many megabytes.
void keepLargeBlocksOffTheHeap();
