// The program's clock: monotonic, counted from the start of the process. Callable from any thread.
#pragma once

#include <cstdint>

double getSecs();
std::uint64_t getMilliSecs();
// Seconds since 1970 by the system's clock, which can be set. For dates only: measure durations with getSecs.
std::int64_t getEpochSecs();
void delay(unsigned milliseconds);
// A value for blinking: rises from 0 to 1 and falls back once every 900 ms.
double blink();

// Milliseconds from stamp b to the later stamp a, both the low 32 bits of getMilliSecs.
std::int32_t TimeDiff(std::uint32_t a, std::uint32_t b);
