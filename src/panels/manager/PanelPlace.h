#pragma once

#include <string>

#include "engine/Engine.h"

class IniFile;

// The part of the screen on which panels have their place.
struct PanelArea {
  int width, top, bottom;
  bool isPortrait;
};

// A panel's rectangle, in pixels of the screen. The fractions are kept so that a place that isn't moved is
// stored unchanged.
using PanelPlace = irr::core::rect<irr::f64>;
using ScreenPoint = irr::core::vector2d<irr::f64>;

// The place and the page of the panel that a section of the configuration describes. Whatever the section
// holds, the place lies within the area (so it can't cover the menu), and the page can be reached.
PanelPlace readPanelPlace(const IniFile& config, const std::string& section, const PanelArea& area);
int readPanelPage(const IniFile& config, const std::string& section);
