/*
 * Finds and caches the images for the chart's background. Lists read from the folders are grouped
 * by vendor, a request for a cell looks first in the cache of its kind and then for a list that
 * covers the cell, and a hit starts loading in the background. The caches are keyed by cell and
 * not by vendor, so they must be cleared whenever the lists or the preferred vendor change.
 * Flagged vendors get their zoomed-out images computed anew, after which the lists are read again.
 */
#include "chart/raster/RasterCharts.h"

#include "chart/IChartHost.h"
#include "chart/ShrinkCache.h"
#include "chart/files/ListFolder.h"
#include "chart/raster/ImagePyramid.h"
#include "core/Logger.h"
#include "core/ini/IniFile.h"
#include "core/language/LanguageManager.h"
#include "core/text/Strings.h"
#include "engine/Engine.h"

static const PhraseTable rasterPhrases{
    {L"RasterCharts::NOT_WRITTEN",
     L"The zoomed-out images of the raster chart \"%s\" could not be written. Is the disk full?\n"
     L"The next start tries again."},
};

static constexpr std::size_t tilesPerRasterImage = 4;  // tiles are that much smaller

static std::string getFlagPath(const VendorBackgrounds& list) { return list.getFolderPath() + "dirty.ini"; }

static bool isFlagged(const VendorBackgrounds& list) {
  const bool isDirty = convertStringTo<int>(IniFile(getFlagPath(list)).get("", "dirty")) != 0;
  writeLog("dfile: " + getFlagPath(list) + "\ndirty: " + (isDirty ? "1" : "0") + "\n");
  return isDirty;
}

static bool clearFlag(const VendorBackgrounds& list) {
  IniFile flag(getFlagPath(list));
  flag.set("", "dirty", "0");
  return flag.save(getFlagPath(list));
}

// A textureCacheSize of 100 allows 100 images for each kind and 400 tiles.
RasterCharts::RasterCharts(const ChartSetup& setup, IChartHost& host)
    : setup(setup),
      host(host),
      caches{Cache(setup.textureCacheSize), Cache(setup.textureCacheSize), Cache(setup.textureCacheSize)},
      tiles(tilesPerRasterImage * setup.textureCacheSize) {}

void RasterCharts::loadLists() {
  dropLists();
  for (const std::string& folder : {setup.imagesFolder, setup.logsFolder})
    for (const std::string& path : listFolder(folder, ".bg")) {
      // Lists of one vendor from both folders end up in the same vector. The first one loaded is
      // the one whose folder holds the flag and receives the computed images.
      if (const auto list = VendorBackgrounds::load(path)) byVendor[list->getVendor()].push_back(*list);
      host.processWindowEvents();
    }
}

void RasterCharts::dropLists() {
  clearCaches();
  byVendor.clear();
}

std::vector<std::string> RasterCharts::getVendorNames() const {
  std::vector<std::string> names;
  for (const auto& [name, lists] : byVendor) names.push_back(name);
  return names;
}

void RasterCharts::prefer(const std::string& vendor) {
  clearCaches();
  preferred = vendor;
}

// False when the pilot has cancelled.
bool RasterCharts::updatePyramid(const Lists& lists, AreaTree& tree) {
  const auto result =
      ImagePyramid(lists, tree, setup.device).compute(*host.openProgress(IChartHost::CANCELLABLE));
  if (result == ImagePyramid::CANCELLED) return false;
  // The flag is cleared only after the images and their list have been written. If clearing fails,
  // the pilot is told as well, since the work will be repeated.
  if (result == ImagePyramid::DONE && clearFlag(lists.front())) return true;
  writeLog("Can't write the images in " + lists.front().getFolderPath() + "\n");
  host.tellPilot(getPhrase(L"RasterCharts::NOT_WRITTEN", rasterPhrases,
                           {convertUtf8ToWString(lists.front().getVendor())}));
  // A failure with one vendor doesn't keep the others from being updated, while cancelling ends
  // the whole run.
  return true;
}

void RasterCharts::updatePyramids(AreaTree& tree) {
  if (!setup.device) return;
  bool haveFilesChanged = false;
  for (const auto& [vendor, lists] : byVendor) {
    if (!isFlagged(lists.front())) continue;
    haveFilesChanged = true;
    if (!updatePyramid(lists, tree)) break;
  }
  // Needed even after cancelling, since the old common lists may already be deleted. It must wait
  // until the loop has ended, because it empties the map that the loop walks through.
  if (haveFilesChanged) loadLists();
}

const VendorBackgrounds* RasterCharts::findList(IArea::RasterKind kind, int cell) const {
  const VendorBackgrounds* first = nullptr;
  for (const auto& [vendor, lists] : byVendor)
    for (const VendorBackgrounds& list : lists) {
      if (!list.covers(kind, cell)) continue;
      // The preferred vendor wins even if another one was found before. The result points into
      // byVendor and is valid until the lists are dropped or loaded again.
      if (vendor == preferred) return &list;
      if (!first) first = &list;
    }
  return first;
}

std::unique_ptr<CachedTexture> RasterCharts::startLoading(const std::string& path) const {
  return std::make_unique<CachedTexture>(path, *setup.imageLoader, setup.device->getVideoDriver());
}

irr::video::ITexture* RasterCharts::getTexture(IArea::RasterKind kind, int cell) {
  if (std::size_t(kind) >= caches.size() || !setup.imageLoader) return nullptr;
  // An entry whose image is still loading gives null here, which keeps the same file from being
  // requested again on each call.
  if (const CachedTexture* cached = caches[kind].get(cell)) return cached->get();
  const VendorBackgrounds* list = findList(kind, cell);
  // A cell without a list isn't remembered, so the lists are searched again at the next call.
  return list ? caches[kind].addElement(cell, startLoading(list->getBackgroundTexturePath(cell)))->get()
              : nullptr;
}

irr::video::ITexture* RasterCharts::getTileTexture(const OSMTileIndex& tile) {
  if (!setup.imageLoader) return nullptr;
  if (const CachedTexture* cached = tiles.get(tile)) return cached->get();
  // Tiles need no list: a missing file shows only as a texture that stays null.
  return tiles.addElement(tile, startLoading(setup.imagesFolder + "tiles/" + tile.getFileName()))->get();
}

void RasterCharts::clearCaches() {
  for (auto& cache : caches) cache.clear();
}

void RasterCharts::freeMemory() {
  for (auto& cache : caches) shrinkCache(cache, setup.textureCacheSize);
}
