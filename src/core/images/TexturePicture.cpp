/*
 * Turns a source picture into 32-bit colour and works out its chain of smaller copies, down to a
 * single pixel. The constructor does all the averaging on plain arrays of its own, so that addTo
 * has nothing left to compute and only hands the picture and the finished copies to the driver.
 */
#include "core/images/TexturePicture.h"

#include <algorithm>

using irr::video::IImage;

namespace {

struct Pixels {
  irr::core::dimension2du size;
  std::vector<irr::u32> colours;  // row by row

  irr::u32 get(irr::u32 x, irr::u32 y) const {
    return colours[std::min(y, size.Height - 1) * size.Width + std::min(x, size.Width - 1)];
  }
};

irr::u32 average(std::initializer_list<irr::u32> colours) {
  irr::u32 result = 0;
  for (int shift = 0; shift < 32; shift += 8) {
    // Starting at half the count rounds to the nearest value: 1, 2, 2 and 2 give (2 + 7) / 4 = 2,
    // where plain division would give 1.
    irr::u32 sum = colours.size() / 2;
    for (const irr::u32 colour : colours) sum += colour >> shift & 0xFF;
    result |= sum / irr::u32(colours.size()) << shift;
  }
  return result;
}

// The engine's own filter makes pictures with an odd side lighter.
Pixels halve(const Pixels& larger) {
  Pixels half{{std::max(1u, larger.size.Width / 2), std::max(1u, larger.size.Height / 2)}, {}};
  half.colours.reserve(half.size.getArea());
  // Of a side of 5 the first 4 pixels make 2, and the last is left out. A side of 1 stays 1: the
  // read at 1 is brought back to 0 by `get`.
  for (irr::u32 y = 0; y < 2 * half.size.Height; y += 2)
    for (irr::u32 x = 0; x < 2 * half.size.Width; x += 2)
      half.colours.push_back(
          average({larger.get(x, y), larger.get(x + 1, y), larger.get(x, y + 1), larger.get(x + 1, y + 1)}));
  return half;
}

}  // namespace

TexturePicture::TexturePicture(irr::video::IVideoDriver* driver, engine::Ref<IImage> source) {
  if (!source) return;
  image = engine::Ref<IImage>::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, source->getDimension()));
  source->copyTo(image.get());
  const auto* first = static_cast<const irr::u32*>(image->lock());
  Pixels pixels{image->getDimension(), {first, first + image->getDimension().getArea()}};
  image->unlock();
  while (pixels.colours.size() > 1) {
    // Each copy is made from the one before: 4 x 2 pixels give 2 x 1 and then 1 x 1, so 3 colours
    // are appended.
    pixels = halve(pixels);
    smallerCopies.insert(smallerCopies.end(), pixels.colours.begin(), pixels.colours.end());
  }
}

irr::video::ITexture* TexturePicture::addTo(irr::video::IVideoDriver* driver, const irr::io::path& name) {
  return driver->addTexture(name, image.get(), smallerCopies.data());
}
