#pragma once

#include "engine/Engine.h"

// Makes the newest window the active one, as a window manager would: some things are only drawn there.
void giveFocus(irr::IrrlichtDevice* device);
