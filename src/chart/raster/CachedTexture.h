#pragma once

#include <memory>
#include <string>

namespace irr::video {
class ITexture;
class IVideoDriver;
}  // namespace irr::video
class ConcurrentImageLoader;

// An image that is loaded in the background, once, and stays in the driver as long as this object lives. It
// may be deleted while the image is still on its way. There must be only one for a file at a time: the driver
// would give both the same texture.
class CachedTexture {
 public:
  CachedTexture(const std::string& path, ConcurrentImageLoader& loader, irr::video::IVideoDriver* driver);
  ~CachedTexture();
  CachedTexture(const CachedTexture&) = delete;
  CachedTexture& operator=(const CachedTexture&) = delete;

  // Null until the image is loaded, and for good when the file can't be read.
  irr::video::ITexture* get() const { return *texture; }

 private:
  irr::video::IVideoDriver* driver;
  std::shared_ptr<irr::video::ITexture*> texture;  // filled by the loader, unless this object is gone by then
};
