#pragma once

#include <optional>

#include "engine/Engine.h"
#include "symbols/MapLayers.h"
#include "symbols/Style2D.h"

// All that decides whether and how large a map shows an element. It stays the same from the start of a
// drawing of the chart to its end, however many frames that takes.
struct MapConditions {
  Style2D style = Style2D::DARK;
  MapLayers layers;
  int airspacesBelowFeet = 10000;
  bool hasBackground = true;  // the pilot's choice of raster chart isn't "none"
  float textSize = 1;

  // How far the map is zoomed out: the square degrees that the whole screen would show. About 1 at the start.
  double screenSquareDegrees = 1;
  double metresPerPixel = 100;
  double panelSquareMetres = 0;  // of the panel

  irr::core::dimension2di screenSize, panelSize;
  double screenScale = 0;  // pixels: the side of a square with the screen's area
  int mapElementSize = 0;  // pixels: the size of a usual symbol

  std::optional<double> altitudeMetres;  // the aircraft's

  bool showsObstacles() const {
    constexpr double widestArea = 15;
    return layers.terrainEnable && screenSquareDegrees <= widestArea;
  }
};
