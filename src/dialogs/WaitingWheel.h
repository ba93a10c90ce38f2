#pragma once

#include "engine/Engine.h"

class ICommonAppContext;

// Draws a wheel that turns with the clock, and so shows the waiting pilot that the program is alive.
void drawWaitingWheel(ICommonAppContext& context, const irr::core::position2di& centre, int size);
