#pragma once

#include <array>

#include "engine/Engine.h"

class IChart;
class IPlanningContext;
struct ChartRectangle;
struct MapFrame;

// The map tiles and raster charts that lie under everything else on a map.
class RasterLayer {
 public:
  explicit RasterLayer(IPlanningContext& context);

  // False when `draw` will draw nothing, whatever the chart holds.
  static bool isWanted(const MapFrame& frame);
  // True when there was any image to draw. Plain sea and ice don't count: the terrain may cover them.
  bool draw(const MapFrame& frame);

 private:
  void drawTileBackgrounds(const MapFrame& frame, IChart& chart);
  void drawAreaBackgrounds(const MapFrame& frame, IChart& chart, int cell, const ChartRectangle& bounds,
                           int depth);
  void drawImage(const MapFrame& frame, irr::video::ITexture* image, const ChartRectangle& place);

  IPlanningContext& context;
  std::array<irr::video::ITexture*, 4> plainTiles;  // by their content
  bool isAnyDrawn = false;
};
