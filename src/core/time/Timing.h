// The program's clock: monotonic, counted from the start of the process. Callable from any thread.
#pragma once

#include <cstdint>

double getSecs();
std::uint64_t getMilliSecs();
// Wall-clock seconds since 1970, for real dates only.
std::int64_t getEpochSecs();
void delay(unsigned milliseconds);
// Rises from 0 to 1 and falls back every 900 ms.
double blink();

// Milliseconds from stamp b to the later stamp a, both the low 32 bits of getMilliSecs.
std::int32_t TimeDiff(std::uint32_t a, std::uint32_t b);
