#pragma once

#include <cstddef>
#include <string>

#include "chart/elements/IChartElementFactory.h"

class ConcurrentImageLoader;
class ITerrainHost;
namespace irr {
class IrrlichtDevice;
}

// What a chart is made from. What it points to must outlive the chart.
struct ChartSetup {
  // Each path ends in "/". A folder that doesn't exist counts as empty.
  std::string chartFolder, imagesFolder, logsFolder, customFolder, terrainFolder;
  // The vendor whose chart is shown at first. Where no vendor has that name, the first one is taken.
  std::string vendor;
  // At the program's start, raster charts and terrain that were flagged as changed are brought up to date.
  bool isStartUp = true;

  const ChartElementFactories* factories = nullptr;
  // Both are needed for raster charts and map tiles; without them the chart has no images.
  irr::IrrlichtDevice* device = nullptr;
  ConcurrentImageLoader* imageLoader = nullptr;
  // Null for a chart without terrain.
  ITerrainHost* terrainHost = nullptr;

  std::size_t elementCacheSize = 100000;
  std::size_t textureCacheSize = 80;  // for each kind of raster chart; map tiles have four times as many
};
