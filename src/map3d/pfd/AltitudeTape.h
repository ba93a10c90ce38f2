#pragma once

#include "engine/Engine.h"

class FreeRoom;
struct Clearance;
struct Pfd;

// With the altimeter's setting and the height above the ground below it, and a marker at the altitude that
// clears all nearby.
void drawAltitudeTape(const Pfd& pfd, const Clearance& clearance);
void reserveAltitudeTape(const Pfd& pfd, FreeRoom& room);

// Red at and below that altitude, yellow 200 feet above it, green from 400.
irr::video::SColor getClearanceColour(double metresAbove);
