/*
 * Paints a height grid sample by sample into a square image, with columns running to the right and
 * rows downwards.
 */
#include "terrain/tree/TestImage.h"

#include <algorithm>

#include "terrain/tree/HeightGrid.h"

engine::Ref<irr::video::IImage> calculateTestImage(irr::video::IVideoDriver* driver, const HeightGrid* grid) {
  constexpr irr::u32 opaque = 0xFF000000, red = 0xFFFF0000;
  auto image = engine::adopt(driver->createImage(irr::video::ECF_A8R8G8B8,
                                                 {HeightGrid::samplesPerSide, HeightGrid::samplesPerSide}));
  for (int row = 0; row < HeightGrid::samplesPerSide; ++row)
    for (int column = 0; column < HeightGrid::samplesPerSide; ++column) {
      const int height = grid ? grid->at(row, column) : HeightGrid::voidSample;
      // Ground below 0 becomes black, since a negative number would set the colour's upper bits.
      // 300 metres give green 1 and blue 44.
      image->setPixel(column, row, height == HeightGrid::voidSample ? red : opaque | std::max(height, 0));
    }
  return image;
}
