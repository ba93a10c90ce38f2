#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "chart/ChartSetup.h"
#include "chart/raster/CachedTexture.h"
#include "chart/raster/VendorBackgrounds.h"
#include "chart/tiles/OSMTileIndex.h"
#include "core/LRUCache.h"

class AreaTree;
class IChartHost;

// The images that lie under the chart's elements: the scanned charts of all vendors, and map tiles.
class RasterCharts {
 public:
  // The setup and the host must outlive this object.
  RasterCharts(const ChartSetup& setup, IChartHost& host);

  // Reads the lists of all vendors, in place of those that were loaded before.
  void loadLists();
  void dropLists();
  // In ascending order.
  std::vector<std::string> getVendorNames() const;
  // Sets the vendor whose image is taken where several cover a cell. The other vendors count in the order of
  // their names.
  void prefer(const std::string& vendor);
  // Computes the images of inner cells anew for each vendor whose images are flagged as changed. A flag stays
  // until all has been written.
  void updatePyramids(AreaTree& tree);

  irr::video::ITexture* getTexture(IArea::RasterKind kind, int cell);
  irr::video::ITexture* getTileTexture(const OSMTileIndex& tile);
  std::size_t getTileCapacity() const { return tiles.getCapacity(); }
  void forgetTiles() { tiles.clear(); }
  // Both affect only the scanned charts, not the map tiles.
  void clearCaches();
  void freeMemory();

 private:
  using Cache = LRUCache<int, CachedTexture>;  // by cell
  using Lists = std::vector<VendorBackgrounds>;

  const VendorBackgrounds* findList(IArea::RasterKind kind, int cell) const;
  std::unique_ptr<CachedTexture> startLoading(const std::string& path) const;
  bool updatePyramid(const Lists& lists, AreaTree& tree);

  const ChartSetup& setup;
  IChartHost& host;
  std::map<std::string, Lists> byVendor;
  std::string preferred;
  std::array<Cache, IArea::IFR_HIGH + 1> caches;  // by kind
  LRUCache<OSMTileIndex, CachedTexture> tiles;
};
