#include "terrain/tree/TestImage.h"

#include <algorithm>

#include "terrain/tree/MMData.h"

engine::Ref<irr::video::IImage> calculateTestImage(irr::video::IVideoDriver* driver, const MMData* grid) {
  constexpr irr::u32 opaque = 0xFF000000, red = 0xFFFF0000;
  auto image = engine::adopt(
      driver->createImage(irr::video::ECF_A8R8G8B8, {MMData::samplesPerSide, MMData::samplesPerSide}));
  for (int row = 0; row < MMData::samplesPerSide; ++row)
    for (int column = 0; column < MMData::samplesPerSide; ++column) {
      const int height = grid ? grid->at(row, column) : MMData::voidSample;
      image->setPixel(column, row, height == MMData::voidSample ? red : opaque | std::max(height, 0));
    }
  return image;
}
