#include "core/images/TexturePicture.h"

#include <algorithm>

using irr::video::IImage;

static engine::Ref<IImage> createImage(irr::video::IVideoDriver* driver,
                                       const irr::core::dimension2du& size) {
  return engine::Ref<IImage>::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, size));
}

TexturePicture::TexturePicture(irr::video::IVideoDriver* driver, engine::Ref<IImage> source) {
  if (!source) return;
  image = createImage(driver, source->getDimension());
  source->copyTo(image.get());
  for (engine::Ref<IImage> larger = image; larger->getDimension().getArea() > 1;) {
    const irr::core::dimension2du size(std::max(1u, larger->getDimension().Width / 2),
                                       std::max(1u, larger->getDimension().Height / 2));
    const auto half = createImage(driver, size);
    larger->copyToScalingBoxFilter(half.get());
    const auto* first = static_cast<const irr::u32*>(half->lock());
    smallerCopies.insert(smallerCopies.end(), first, first + size.getArea());
    half->unlock();
    larger = half;
  }
}

irr::video::ITexture* TexturePicture::addTo(irr::video::IVideoDriver* driver, const irr::io::path& name) {
  return driver->addTexture(name, image.get(), smallerCopies.data());
}
