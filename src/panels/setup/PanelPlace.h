#pragma once

#include "engine/Engine.h"

// A panel's rectangle, in pixels of the screen. Its fractions keep a place that nobody moves as it is stored.
using PanelPlace = irr::core::rect<irr::f64>;
using ScreenPoint = irr::core::vector2d<irr::f64>;
