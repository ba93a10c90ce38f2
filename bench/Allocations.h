#pragma once

#include <cstddef>

// How often the calling thread has allocated memory with `new`, also in the engine's containers.
std::size_t allocationCount();
