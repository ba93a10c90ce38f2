#pragma once

#include <span>

#include "engine/Engine.h"

class Camera;
struct Pfd;

// Over a view from the cockpit whose camera has the aircraft's attitude: the level line, and a rung for each
// five degrees of pitch that doesn't run into other instruments.
void drawPitchLadder(const Pfd& pfd, const Camera& camera, std::span<const irr::core::recti> taken);
void drawAircraftSymbol(const Pfd& pfd);
// In place of both.
void drawNoAttitude(const Pfd& pfd);
// Where the landing beams are, as far as they are received.
void drawIlsBars(const Pfd& pfd);
// With the slip mark; nothing without an attitude.
void drawBankScale(const Pfd& pfd);
// Its arc and marks in level flight.
irr::core::recti getBankScaleArea(const Pfd& pfd);
