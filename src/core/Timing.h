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

// Quotient rounded toward zero; a null remainder is left out. Division by 0 gives 0.
unsigned long long divMod(unsigned long long a, unsigned long long b, unsigned long long* remainder);
// The remainder is a magnitude, without sign.
long long divMod(long long a, long long b, long long* remainder);

// Difference of two 32-bit millisecond stamps.
std::int32_t TimeDiff(std::uint32_t a, std::uint32_t b);
