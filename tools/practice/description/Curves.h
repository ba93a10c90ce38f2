#pragma once

#include "practice/description/Description.h"

// A line through all the points, with one every 100 to 200 m. Without roughness it is smooth; 0.25 looks like
// a coast, with bays of every size. The same points always give the same line.
RegionLine drawCurve(RegionLine points, bool isClosed, double roughness);
RegionLine drawCircle(RegionPoint centre, double radiusKm);
