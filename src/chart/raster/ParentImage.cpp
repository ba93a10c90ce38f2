/*
 * Averages the images of a cell's children into one image of fixed size. Each added child is
 * placed by its corners relative to the cell's, its pixels are paired with the parent's separately
 * for columns and rows, and the colours are added to sums that all children share. Drawing divides
 * the sums by their counts, so it comes after the last child has been added.
 */
#include "chart/raster/ParentImage.h"

#include <algorithm>
#include <cmath>

#include "engine/Engine.h"

namespace {

// Along one axis: the pixel of the child that counts for a pixel of the parent.
struct Pairing {
  int child, parent;
};

// Pairs the pixels of a child, whose place goes from `begin` to `end` of the parent's side, which is 1.
std::vector<Pairing> pairPixels(int childPixels, double begin, double end) {
  const double first = begin * ParentImage::size, placePixels = (end - begin) * ParentImage::size;
  std::vector<Pairing> pairs;
  if (childPixels >= placePixels) {
    // A child of 512 pixels in the eastern half starts at 256: its pixel 0 goes to 256, pixels 1
    // and 2 both go to 257.
    for (int child = 0; child < childPixels; ++child)
      pairs.push_back({child, int(std::lround(first + placePixels * child / childPixels))});
  } else {  // fewer than the parent has there: each counts more than once
    // A child of 100 pixels in the western half fills 256: parent pixel 10 takes 10.5 / 256 * 100,
    // which is child pixel 4. The clamp catches a centre that lies on the far edge.
    for (int parent = int(std::lround(first)); parent < std::lround(first + placePixels); ++parent) {
      const int nearest = int((parent + 0.5 - first) / placePixels * childPixels);
      pairs.push_back({std::clamp(nearest, 0, childPixels - 1), parent});
    }
  }
  // Rounding can give 512, as for the last pixel in the example above, and that would count in the
  // next row. Only this end is cut, so a child must lie within the cell.
  std::erase_if(pairs, [](const Pairing& pair) { return pair.parent >= ParentImage::size; });
  return pairs;
}

}  // namespace

void ParentImage::add(const IArea& child, const irr::video::IImage& image) {
  const ChartPosition northWest = cell.getNWCorner(), southEast = cell.getSECorner();
  const auto across = [&](ChartPosition corner) {
    return (corner.longitude - northWest.longitude) / (southEast.longitude - northWest.longitude);
  };
  const auto down = [&](ChartPosition corner) {
    return (northWest.latitude - corner.latitude) / (northWest.latitude - southEast.latitude);
  };
  const irr::core::dimension2di pixels(image.getDimension());
  // Without pixels the clamp in pairPixels would get an upper limit of -1.
  if (pixels.getArea() == 0) return;
  const std::vector<Pairing> columns =
      pairPixels(pixels.Width, across(child.getNWCorner()), across(child.getSECorner()));
  for (const Pairing& row : pairPixels(pixels.Height, down(child.getNWCorner()), down(child.getSECorner())))
    for (const Pairing& column : columns) {
      const irr::video::SColor colour = image.getPixel(column.child, row.child);
      // The colour of an invisible pixel must not tint the average. A partly transparent one
      // counts in full.
      if (colour.getAlpha() == 0) continue;
      Sum& sum = sums[row.parent * size + column.parent];
      // 32 bits hold the sum of 16,843,009 pixels of the highest value, 255.
      sum = {sum.red + colour.getRed(), sum.green + colour.getGreen(), sum.blue + colour.getBlue(),
             sum.count + 1};
    }
}

void ParentImage::drawInto(irr::video::IImage& image) const {
  image.fill(0);
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x)
      if (const Sum& sum = sums[y * size + x]; sum.count > 0)
        image.setPixel(x, y, {255, sum.red / sum.count, sum.green / sum.count, sum.blue / sum.count});
}
