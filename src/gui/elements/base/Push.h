#pragma once

#include "engine/Engine.h"
#include "gui/ScreenParameters.h"

// Whether a finger that has moved so far pushes a list. Less is a tap by a hand that turbulence shakes.
inline bool isPush(const irr::core::vector2di& way, irr::gui::IGUIEnvironment* gui) {
  constexpr double shareOfMeanSide = 0.02;
  return way.getLength() > shareOfMeanSide * calculateMeanSide(gui->getVideoDriver()->getScreenSize());
}
