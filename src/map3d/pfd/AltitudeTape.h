#pragma once

#include <optional>

#include "engine/Engine.h"

struct Pfd;

// With the altimeter's setting and the height above the ground below it, and a marker at the altitude that
// clears all nearby.
void drawAltitudeTape(const Pfd& pfd, std::optional<double> clearanceMetres);

// Red at and below that altitude, yellow 200 feet above it, green from 400.
irr::video::SColor getClearanceColour(double metresAbove);
