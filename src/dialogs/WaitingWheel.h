#pragma once

#include "engine/Engine.h"

class ICommonAppContext;

// Turns with the clock: it tells the pilot that the program is alive while he waits.
void drawWaitingWheel(ICommonAppContext& context, const irr::core::position2di& centre, int size);
