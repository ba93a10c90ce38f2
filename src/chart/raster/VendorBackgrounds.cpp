/*
 * Reads one list of a vendor's images and derives from its path and the vendor's name where the
 * images and the common list lie. Loading sorts the cells, which the search for a cell relies on.
 */
#include "chart/raster/VendorBackgrounds.h"

#include <algorithm>
#include <filesystem>

#include "chart/tree/AreaTree.h"
#include "core/Logger.h"

std::optional<VendorBackgrounds> VendorBackgrounds::load(const std::string& listPath) {
  logStringConsole("Load VendorBackgrounds: " + listPath);
  BgFile list = parseBgFile(listPath);
  // The name becomes a part of paths that are written and deleted.
  const bool isPlainName =
      list.vendor.find('/') == std::string::npos && list.vendor.find('\0') == std::string::npos;
  if (!list.kind || !isPlainName) {
    writeLog("Ignored, as its vendor or its kind can't be used: " + listPath + "\n");
    return std::nullopt;
  }
  // Lists may come in any order: ImagePyramid writes the deepest inner cells first and the root
  // last.
  std::ranges::sort(list.cells);
  return VendorBackgrounds(listPath, std::move(list));
}

bool VendorBackgrounds::covers(IArea::RasterKind kind, int cell) const {
  return kind == list.kind && std::ranges::binary_search(list.cells, cell);
}

std::vector<int> VendorBackgrounds::calculateLeafList() const {
  std::vector<int> leaves;
  std::ranges::copy_if(list.cells, std::back_inserter(leaves), AreaTree::isLeaf);
  return leaves;
}

std::string VendorBackgrounds::getSiblingPath(const std::string& suffix) const {
  // For the vendor Alpha, a list charts/x.bg gives charts/AlphaCommon.bg and
  // charts/Alpha_Backgrounds/. The list's own file name plays no part.
  return std::filesystem::path(path).replace_filename(list.vendor + suffix).string();
}

std::string VendorBackgrounds::getBackgroundTexturePath(int cell) const {
  return getFolderPath() + getRasterKindName(getRasterKind()) + "_" + std::to_string(cell) + ".png";
}

void VendorBackgrounds::deleteFromStorage() const {
  // A file that is already gone or can't be removed doesn't stop the others from being deleted.
  std::error_code ignored;
  std::filesystem::remove(path, ignored);
  for (const int cell : list.cells)
    if (AreaTree::isCell(cell) && !AreaTree::isLeaf(cell))
      std::filesystem::remove(getBackgroundTexturePath(cell), ignored);
}
