#pragma once

#include "engine/Engine.h"

// Which way up the pilot wants the screen.
enum ScreenModePreference { AUTOMATIC_SCREEN = 0, LANDSCAPE_SCREEN, PORTRAIT_SCREEN, DYNAMIC_SCREEN };

// A program can't turn a desktop's screen: for all but AUTOMATIC_SCREEN this only tells the pilot so.
void setScreenModePreference(irr::IrrlichtDevice* device, ScreenModePreference preference);
