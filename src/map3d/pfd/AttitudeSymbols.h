#pragma once

#include "engine/Engine.h"

class FreeRoom;
struct Pfd;

void drawAircraftSymbol(const Pfd& pfd);
// The gap between them stays free.
void reserveWings(const Pfd& pfd, FreeRoom& room);

// In place of that symbol and the pitch ladder.
void drawNoAttitude(const Pfd& pfd);
irr::core::recti getNoAttitudeArea(const Pfd& pfd);

// Where the landing beams are, as far as they are received.
void drawIlsBars(const Pfd& pfd);

// With the slip mark; nothing without an attitude.
void drawBankScale(const Pfd& pfd);
void reserveBankScale(const Pfd& pfd, FreeRoom& room);
