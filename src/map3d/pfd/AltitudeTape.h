#pragma once

#include "engine/Engine.h"

class FreeRoom;
struct Clearance;
struct Pfd;

// Draws the altitude tape, with the altimeter's setting and the height above the ground below it, and a
// marker at the altitude that safely clears all nearby.
void drawAltitudeTape(const Pfd& pfd, const Clearance& clearance);
void reserveAltitudeTape(const Pfd& pfd, FreeRoom& room);

// The marker's colour: red at and below the clearing altitude, yellow 200 feet above it, green from 400 feet.
irr::video::SColor getClearanceColour(double metresAbove);
