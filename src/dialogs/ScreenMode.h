#pragma once

#include "engine/Engine.h"

// How the pilot wants the screen to be turned.
enum ScreenModePreference { AUTOMATIC_SCREEN = 0, LANDSCAPE_SCREEN, PORTRAIT_SCREEN, DYNAMIC_SCREEN };

// A program can't turn a desktop's screen: says so when another way than the automatic one is wanted.
void setScreenModePreference(irr::IrrlichtDevice* device, ScreenModePreference preference);
