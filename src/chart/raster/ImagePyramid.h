#pragma once

#include <set>
#include <vector>

#include "chart/raster/VendorBackgrounds.h"

class AreaTree;
class IProgressScreen;
namespace irr {
class IrrlichtDevice;
}

// Computes the images of all cells above a vendor's delivered leaves, level by level up to the root, so that
// a wide view needs few images. Only one parent and one child are in memory at a time.
class ImagePyramid {
 public:
  enum Result { DONE, CANCELLED, NOT_WRITTEN };

  // `lists` are the lists of one vendor, at least one. The first tells the kind and the folder.
  ImagePyramid(const std::vector<VendorBackgrounds>& lists, AreaTree& tree, irr::IrrlichtDevice* device)
      : lists(lists), tree(tree), device(device) {}

  // Deletes the images that were computed earlier, and writes the list of the new ones last.
  Result compute(IProgressScreen& progress);

 private:
  std::set<int> getParents(const std::set<int>& cells);
  bool calculateMipMapLevel(int cell);

  const std::vector<VendorBackgrounds>& lists;
  AreaTree& tree;
  irr::IrrlichtDevice* device;
};
