#pragma once

#include <string>

class AirportElement;

// Whether all its runways are on water.
bool isOnWater(const AirportElement& airport);

// What stands behind its name wherever the pilot chooses one: " (closed)", " (water)", " (closed, water)", or
// nothing.
std::string getLandingNote(const AirportElement& airport);
