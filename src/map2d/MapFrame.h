#pragma once

#include <functional>

#include "map2d/MapSettings.h"
#include "map2d/MapStyle.h"
#include "map2d/view/MapView.h"
#include "symbols/MapConditions.h"

// A clock that gives seconds, as getSecs does.
using MapClock = std::function<double()>;

// What the parts of a map need to draw one frame. While they draw, the driver's viewport is the map's panel.
struct MapFrame {
  const MapView& view;
  const MapSettings& settings;
  const MapConditions& conditions;
  const MapStyle& style;
  double now;
  irr::u32 alpha;  // the opacity of the ground and the chart: below 255 on a see-through map
};
