#pragma once

#include <cstddef>

// How often the calling thread has taken memory with `new`, the engine's own containers included.
std::size_t allocationCount();
