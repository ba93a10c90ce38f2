#pragma once

#include <string>
#include <vector>

#include "chart/IChartElementSource.h"
#include "chart/elements/IChartElement.h"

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
  // Null for a number that is no type's.
  virtual IChartElementFactory* getChartElementFactory(IChartElement::Type type) = 0;
  // Null where the chart has none.
  virtual TerrainManager* getTerrainManager() = 0;

  // Indices of the elements with a name that begins so, in the order of those names: one that matches by two
  // names comes twice. Names are filed in upper case. Where more than `limit` match, only those of exactly
  // that name.
  virtual std::vector<int> getMatchingChartElements(const std::string& prefix, int limit) = 0;
  // Of the current vendor.
  virtual int getStaticElementCount() const = 0;

  // In the order of their names.
  virtual int getVendorCount() const = 0;
  virtual std::string getVendorName(int position) const = 0;
  // -1 and "n/A" while there is none.
  virtual int getCurrentVendor() const = 0;
  virtual std::string getCurrentVendorName() const = 0;
  // Empties the flight plan. The caller tells the panels afterwards that the chart has changed.
  virtual void setCurrentVendor(int position) = 0;

  // The pilot's own elements, each kept in a file. What can't be stored changes nothing, and the pilot is
  // told; of a change the panels are told. An addition gives the new index, or 0.
  virtual int getCustomElementCount() const = 0;
  virtual int addCustomChartElement(const IChartElement& element) = 0;
  virtual int addCustomChartElementFromIni(const IniFile& form) = 0;
  // Replaces that element, or adds one under the next free index.
  virtual bool setCustomChartElementFromIni(const IniFile& form, int index) = 0;
  // The last one takes over its index, and the flight plan is emptied.
  virtual bool deleteCustomChartElement(int index) = 0;
  bool doesAreaTreeContainCustomElements() const { return true; }
  // Whether anything had to be written: never, as each change is stored at once.
  bool Sync() { return false; }

  // Neither waits for the disk: null until the image has come, and where there is none. Ask in each frame;
  // a texture holds until many others have been asked for.
  virtual irr::video::ITexture* getTexture(IArea::BgType kind, int cell) = 0;
  virtual irr::video::ITexture* getTileTexture(const OSMTileIndex& tile) = 0;
  // How many map tiles are kept: who asks for more in each frame would have them loaded in a circle.
  virtual std::size_t getTileCacheCapacity() const = 0;
  // After their files have changed: that one is missing is remembered too.
  virtual void forgetTileTextures() = 0;
  // Reads the lists of all raster charts; that vendor's are preferred where several cover a cell.
  virtual void loadBackgrounds(const std::string& vendor) = 0;
  virtual void deleteBackgrounds() = 0;
  // Computes the coarser images of raster charts that were flagged as changed, behind a progress screen.
  // Without `force` only once, in a chart that was made at the program's start.
  virtual void dirtyCheckAndSync(bool force) = 0;

  // Drops the cached elements and raster charts; map tiles stay.
  virtual void deleteCache() = 0;
  // The same, for the terrain too, and the caches stay smaller from now on.
  virtual void OnMustFreeMemory() = 0;
  virtual int getElementCacheMissCount() const = 0;
};
