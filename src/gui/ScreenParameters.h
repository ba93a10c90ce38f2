#pragma once

#include "engine/Engine.h"

// The screen and the lengths that follow from it, in pixels.
struct ScreenParameters {
  int screenWidth = 0, screenHeight = 0, screenArea = 0;
  // The size of a button that a gloved finger hits, and the width of an element for a line of text.
  int recommendedButtonWidth = 0, recommendedButtonHeight = 0, recommendedElementWidth = 0;
  bool portrait = false;
};

// The side of a square with the screen's area. Lengths that are given as shares of it have the same size for
// a finger on wide, square and upright screens.
double calculateMeanSide(const irr::core::dimension2du& size);
ScreenParameters calculateScreenDependentParams(const irr::core::dimension2du& size);
