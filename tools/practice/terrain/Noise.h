// Random numbers that are the same in every run. Each seed gives another pattern.
#pragma once

#include "practice/description/Description.h"

// A random number from 0 to 1 for the pair (a, b).
float getChance(int a, int b, int seed);
// Rolling hills from about -1 to 1, with waves of that length and shorter ones.
double getRollingNoise(const RegionPoint& place, double wavelengthKm, int seed);
// Ridges from 0 to 1. The value is 1 along sharp, winding crests.
double getRidgedNoise(const RegionPoint& place, double wavelengthKm, int seed);
