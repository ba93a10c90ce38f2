#pragma once

#include "engine/Engine.h"

class FreeRoom;
struct Pfd;

void drawAircraftSymbol(const Pfd& pfd);
// Reserves the places of the aircraft symbol's wings. The gap between them stays free for texts.
void reserveWings(const Pfd& pfd, FreeRoom& room);

// Drawn instead of the aircraft symbol and the pitch ladder when the attitude isn't known.
void drawNoAttitude(const Pfd& pfd);
irr::core::recti getNoAttitudeArea(const Pfd& pfd);

// Shows where the beams of the instrument landing system are, as far as they are received.
void drawIlsBars(const Pfd& pfd);

// Draws the bank scale with the slip mark. Draws nothing without an attitude.
void drawBankScale(const Pfd& pfd);
void reserveBankScale(const Pfd& pfd, FreeRoom& room);
