#pragma once

#include <string>

#include "engine/Engine.h"

class IniFile;

// The part of the screen on which panels have their place.
struct PanelArea {
  int width, top, bottom;
  bool isPortrait;
};

// A panel's rectangle, in pixels of the screen. Its fractions keep a place that nobody moves as it is stored.
using PanelPlace = irr::core::rect<irr::f64>;
using ScreenPoint = irr::core::vector2d<irr::f64>;

// Where the panel stands that a section of the configuration describes. Whatever is written there, it stays
// within the area, or it would cover the menu, and on a page that can be reached.
PanelPlace readPanelPlace(const IniFile& config, const std::string& section, const PanelArea& area);
int readPanelPage(const IniFile& config, const std::string& section);
