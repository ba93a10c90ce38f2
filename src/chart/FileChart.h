#pragma once

#include "chart/ChartSetup.h"
#include "chart/ElementRegister.h"
#include "chart/IChart.h"
#include "chart/files/VendorCharts.h"
#include "chart/own/CustomElements.h"
#include "chart/raster/RasterCharts.h"

class IProgressCallback;

// The chart as the files on this machine give it. No damage in them stops it: the log names the file, all
// that is sound is loaded, and the pilot is told once for each load.
class FileChart final : public IChart {
 public:
  // The host must outlive the chart. `progress` may be null; it is told of three steps.
  FileChart(ChartSetup setup, IChartHost& host, IProgressCallback* progress = nullptr);
  ~FileChart() override;
  FileChart(const FileChart&) = delete;
  FileChart& operator=(const FileChart&) = delete;

  std::string getName() const override { return "Extended Chart"; }
  void update(std::uint64_t nowMilliseconds) override;
  IChartElementFactory* getChartElementFactory(IChartElement::Type type) override;
  TerrainManager* getTerrainManager() override { return terrain.get(); }

  const IChartElement* getChartElement(int index) override;
  const IArea* getArea(int cell) override { return elements.tree.getArea(cell); }
  std::vector<int> getMatchingChartElements(const std::string& prefix, int limit) override {
    return elements.names.getMatching(prefix, limit);
  }
  std::vector<int> getPlainlyMatchingChartElements(const std::string& prefix, int limit) override {
    return elements.names.getMatchingPlainly(prefix, limit);
  }
  int getStaticElementCount() const override { return vendors.getElementCount(); }

  int getVendorCount() const override { return int(getVendorNames().size()); }
  std::string getVendorName(int position) const override { return getVendorNames().at(position); }
  int getCurrentVendor() const override;
  std::string getCurrentVendorName() const override { return vendors.getCurrentVendor().value_or("n/A"); }
  void setCurrentVendor(int position) override;

  int getCustomElementCount() const override { return custom.getCount(); }
  int addCustomChartElement(const IChartElement& element) override;
  int addCustomChartElementFromIni(const IniFile& form) override;
  bool setCustomChartElementFromIni(const IniFile& form, int index) override;
  bool deleteCustomChartElement(int index) override;

  irr::video::ITexture* getTexture(IArea::RasterKind kind, int cell) override {
    return rasters.getTexture(kind, cell);
  }
  irr::video::ITexture* getTileTexture(const OSMTileIndex& tile) override {
    return rasters.getTileTexture(tile);
  }
  std::size_t getTileCacheCapacity() const override { return rasters.getTileCapacity(); }
  void forgetTileTextures() override { rasters.forgetTiles(); }
  void loadBackgrounds(const std::string& vendor) override;
  void deleteBackgrounds() override { rasters.dropLists(); }
  void updateRasterCharts(bool force) override;

  void deleteCache() override;
  void OnMustFreeMemory() override;
  int getElementCacheMissCount() const override { return vendors.getCacheMissCount(); }

 private:
  // The vendors with elements and those with raster charts, in ascending order.
  std::vector<std::string> getVendorNames() const;
  std::optional<std::string> chooseFirstVendor() const;
  // False when there was damage.
  bool loadVendor(const std::string& vendor);
  void tellOfDamage();

  ChartSetup setup;
  IChartHost& host;
  ElementRegister elements;
  VendorCharts vendors;
  CustomElements custom;
  RasterCharts rasters;
  bool areRastersChecked;
  bool isGapTold = false;  // the pilot knows that elements can't be read
  std::unique_ptr<TerrainManager> terrain;
};
