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

  // False when the settings show neither map tiles nor raster charts.
  static bool isWanted(const MapFrame& frame);
  // True when an image was drawn. Plain tiles of sea and ice don't count, since the terrain may be drawn over
  // them.
  bool draw(const MapFrame& frame);

 private:
  void drawTileBackgrounds(const MapFrame& frame, IChart& chart);
  void drawAreaBackgrounds(const MapFrame& frame, IChart& chart, int cell, const ChartRectangle& bounds,
                           int depth);
  void drawImage(const MapFrame& frame, irr::video::ITexture* image, const ChartRectangle& place);

  IPlanningContext& context;
  std::array<irr::video::ITexture*, 4> plainTiles;  // indexed by the tile's content
  bool isAnyDrawn = false;
};
