#pragma once

#include <optional>
#include <string>
#include <vector>

#include "chart/raster/BgFile.h"

// One list of a vendor's raster images. The images lie beside the list, in the folder <vendor>_Backgrounds.
class VendorBackgrounds {
 public:
  // Nothing, and a line in the log, for a list that can't be used.
  static std::optional<VendorBackgrounds> load(const std::string& listPath);

  const std::string& getVendor() const { return list.vendor; }
  IArea::RasterKind getRasterKind() const { return *list.kind; }
  bool isCommon() const { return list.isCommon; }
  bool covers(IArea::RasterKind kind, int cell) const;
  // The listed cells that are leaves, in ascending order.
  std::vector<int> calculateLeafList() const;

  const std::string& getBgFilePath() const { return path; }
  std::string getFolderPath() const { return getSiblingPath("_Backgrounds/"); }
  std::string getCommonListPath() const { return getSiblingPath("Common.bg"); }
  std::string getBackgroundTexturePath(int cell) const;

  // Deletes the list and the images of its inner cells. The images of leaves can't be computed again, and
  // always stay.
  void deleteFromStorage() const;

 private:
  VendorBackgrounds(std::string path, BgFile list) : path(std::move(path)), list(std::move(list)) {}
  std::string getSiblingPath(const std::string& suffix) const;

  std::string path;
  BgFile list;  // has a kind, and its cells ascend
};
