#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "chart/IChartElementSource.h"
#include "chart/elements/IChartElement.h"
#include "core/time/Timing.h"

class IChartElementFactory;
class IniFile;
class TerrainManager;
struct OSMTileIndex;
namespace irr::video {
class ITexture;
}

// All that is on the chart: the elements of one vendor at a time, the pilot's own, raster charts, map tiles
// and the terrain. Main thread only.
//
// An element's index is 0 or more for a vendor's, and -1, -2 and on for the pilot's. Indices change their
// meaning with another vendor, with installed data, and when one of the pilot's elements is removed.
class IChart : public IChartElementSource {
 public:
  virtual std::string getName() const = 0;
  // Call this once a frame, but not while something is drawn. What couldn't be read is tried again.
  virtual void update(std::uint64_t nowMilliseconds = getMilliSecs()) = 0;
  // Null for a number that isn't a type.
  virtual IChartElementFactory* getChartElementFactory(IChartElement::Type type) = 0;
  // Null where the chart has no terrain.
  virtual TerrainManager* getTerrainManager() = 0;

  // Indices of the elements with a name that begins with `prefix`, in the order of those names: an element
  // that matches by two names comes twice. Names are filed in upper case. Where more than `limit` match, only
  // the elements of exactly that name are given.
  virtual std::vector<int> getMatchingChartElements(const std::string& prefix, int limit) = 0;
  // The same for names with accents whose plain letters begin with those of `prefix`: "MUHL" and "MUEHL" give
  // "Mühldorf". The limit counts these names alone, but where the function above leaves longer names out, so
  // does this one.
  virtual std::vector<int> getPlainlyMatchingChartElements(const std::string& prefix, int limit) = 0;
  // How many elements the current vendor has.
  virtual int getStaticElementCount() const = 0;

  // The positions count the vendors in the order of their names.
  virtual int getVendorCount() const = 0;
  virtual std::string getVendorName(int position) const = 0;
  // -1 and "n/A" while no vendor is current.
  virtual int getCurrentVendor() const = 0;
  virtual std::string getCurrentVendorName() const = 0;
  // Empties the flight plan. The caller tells the panels afterwards that the chart has changed.
  virtual void setCurrentVendor(int position) = 0;

  // The pilot's own elements, each kept in a file. The panels are told of every change. When an element can't
  // be stored, nothing changes and the pilot is told. The functions that add an element return its index, or
  // 0 when that failed.
  virtual int getCustomElementCount() const = 0;
  virtual int addCustomChartElement(const IChartElement& element) = 0;
  virtual int addCustomChartElementFromIni(const IniFile& form) = 0;
  // Replaces the element with that index, or adds one when it is the next free index.
  virtual bool setCustomChartElementFromIni(const IniFile& form, int index) = 0;
  // The last of the pilot's elements takes over the freed index, and the flight plan is emptied.
  virtual bool deleteCustomChartElement(int index) = 0;
  bool doesAreaTreeContainCustomElements() const { return true; }
  // Whether anything had to be written: never, as each change is stored at once.
  bool Sync() { return false; }

  // The image of a raster chart's cell, and that of a map tile. Neither call waits for the disk: the result
  // is null until the image is loaded, and where there is none. Ask in each frame; a texture stays valid
  // until many others have been asked for.
  virtual irr::video::ITexture* getTexture(IArea::RasterKind kind, int cell) = 0;
  virtual irr::video::ITexture* getTileTexture(const OSMTileIndex& tile) = 0;
  // How many map tiles are kept in memory. A view that needs more of them in each frame would load them again
  // and again.
  virtual std::size_t getTileCacheCapacity() const = 0;
  // Call this after the files of map tiles have changed: it is also remembered which files are missing.
  virtual void forgetTileTextures() = 0;
  // Reads the lists of all raster charts. Where several cover a cell, the images of `vendor` are preferred.
  virtual void loadBackgrounds(const std::string& vendor) = 0;
  virtual void deleteBackgrounds() = 0;
  // Computes the coarser images of raster charts that were flagged as changed, behind a progress screen.
  // Without `force` it does so only once, and only in a chart that was made at the program's start.
  virtual void updateRasterCharts(bool force) = 0;

  // Drops the cached elements and raster charts; map tiles stay.
  virtual void deleteCache() = 0;
  // Drops the same caches and those of the terrain, and keeps all of them smaller from now on.
  virtual void OnMustFreeMemory() = 0;
  virtual int getElementCacheMissCount() const = 0;
};
