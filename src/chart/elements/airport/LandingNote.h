#pragma once

#include <string>

class AirportElement;

// Whether all runways of the airport are on water.
bool isOnWater(const AirportElement& airport);

// What stands before an airport's name wherever the pilot chooses one: "(closed) ", "(water) ",
// "(closed, water) ", or nothing. Behind a long name it would be cut off.
std::string getLandingNote(const AirportElement& airport);
