#pragma once

#include <functional>

#include "map2d/MapSettings.h"
#include "map2d/MapStyle.h"
#include "map2d/view/MapView.h"
#include "symbols/MapConditions.h"

// Seconds, as getSecs gives them.
using MapClock = std::function<double()>;

// What the parts of a map are given to draw one frame. The driver's viewport is the map's panel meanwhile.
struct MapFrame {
  const MapView& view;
  const MapSettings& settings;
  const MapConditions& conditions;
  const MapStyle& style;
  double now;
  irr::u32 alpha;  // of the ground and the chart: less than 255 on a see-through map
};
