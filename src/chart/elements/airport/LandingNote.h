#pragma once

#include <string>

class AirportElement;

// Whether all runways of the airport are on water.
bool isOnWater(const AirportElement& airport);

// What follows an airport's name wherever the pilot chooses one: " (closed)", " (water)", " (closed, water)",
// or nothing.
std::string getLandingNote(const AirportElement& airport);
