#pragma once

#include <set>
#include <vector>

#include "chart/raster/VendorBackgrounds.h"

class AreaTree;
class IRebuildScreen;
namespace irr {
class IrrlichtDevice;
}

// Computes the images of all cells above a vendor's delivered leaves, level by level up to the root, so that
// a wide view needs few of them. It holds one parent and one child in memory at a time.
class ImagePyramid {
 public:
  enum Result { DONE, CANCELLED, NOT_WRITTEN };

  // The lists are those of one vendor, at least one. The first tells the kind and the folder.
  ImagePyramid(const std::vector<VendorBackgrounds>& lists, AreaTree& tree, irr::IrrlichtDevice* device)
      : lists(lists), tree(tree), device(device) {}

  // What was computed earlier is deleted first. The list of the new images is written last.
  Result compute(IRebuildScreen& progress);

 private:
  std::set<int> getParents(const std::set<int>& cells);
  bool calculateMipMapLevel(int cell);

  const std::vector<VendorBackgrounds>& lists;
  AreaTree& tree;
  irr::IrrlichtDevice* device;
};
