#pragma once

#include <cstdint>
#include <vector>

#include "chart/IArea.h"

namespace irr::video {
class IImage;
}

// The image of an inner cell, averaged from those of its children, which may have any size.
class ParentImage {
 public:
  static constexpr int size = 512;

  explicit ParentImage(const IArea& cell) : cell(cell), sums(size * size) {}

  void add(const IArea& child, const irr::video::IImage& image);
  // A pixel is opaque where any child has one that isn't wholly transparent, and else transparent.
  void drawInto(irr::video::IImage& image) const;

 private:
  struct Sum {
    std::uint32_t red = 0, green = 0, blue = 0, count = 0;
  };

  const IArea& cell;
  std::vector<Sum> sums;  // row by row, from the north
};
