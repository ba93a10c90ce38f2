#include "chart/raster/CachedTexture.h"

#include "core/images/ConcurrentImageLoader.h"

CachedTexture::CachedTexture(const std::string& path, ConcurrentImageLoader& loader,
                             irr::video::IVideoDriver* driver)
    : driver(driver), texture(std::make_shared<irr::video::ITexture*>()) {
  // The loader delivers in order: a texture that comes too late is removed before a later load of the same
  // file arrives.
  loader.loadTexture(path, [target = std::weak_ptr(texture), driver](irr::video::ITexture* loaded) {
    if (const auto stillThere = target.lock())
      *stillThere = loaded;
    else if (loaded)
      driver->removeTexture(loaded);
  });
}

CachedTexture::~CachedTexture() {
  if (*texture) driver->removeTexture(*texture);
}
