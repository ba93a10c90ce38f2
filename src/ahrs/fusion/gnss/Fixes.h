// Small functions for satellite fixes.
#pragma once

#include <cstdint>

#include "sensors/data/GPS_Data.h"

// False for what a receiver sends while it searches, also where it repeats its last position.
bool isFix(const GPS_Data& fix);
bool isSamePlace(const GPS_Data& a, const GPS_Data& b);
// Gives `out` the time stamp and the time of day of `in`, so much later. The date stays.
void extrapolateTime(GPS_Data& out, const GPS_Data& in, std::uint32_t milliseconds);
