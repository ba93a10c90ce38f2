// The computer that the program runs on.
#pragma once

#include <cstdint>

// Installed memory in bytes; 262,144 when the system doesn't tell.
std::uint64_t getSystemMemory();
// The processors that the system has in use.
int getCPUCoreCount();
