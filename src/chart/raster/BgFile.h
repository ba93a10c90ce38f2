// A ".bg" file lists the cells for which a vendor has images of one kind of raster chart.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "chart/IArea.h"

struct BgFile {
  std::string vendor;
  std::optional<IArea::RasterKind> kind;  // none in a file that ends too early
  bool isCommon = true;                   // computed here, for inner cells; not delivered
  std::vector<int> cells;
};

// A file that can't be read is an empty one.
BgFile parseBgFile(const std::string& path);
// True when all of it reached the disk.
bool writeBgFile(const std::string& path, const BgFile& list);
// The kind's name in a list, which also begins the names of its images: "vfr".
std::string getRasterKindName(IArea::RasterKind kind);
