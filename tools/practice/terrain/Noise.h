// Chance that is the same at every run. Each seed gives another pattern.
#pragma once

#include "practice/description/Description.h"

// From 0 to 1, without any order.
float getChance(int a, int b, int seed);
// Rolling, from about -1 to 1, with waves of that length and shorter ones.
double getRollingNoise(const RegionPoint& place, double wavelengthKm, int seed);
// From 0 to 1, which it reaches along sharp, winding crests.
double getRidgedNoise(const RegionPoint& place, double wavelengthKm, int seed);
