#pragma once

#include <memory>
#include <string>

namespace irr::video {
class ITexture;
class IVideoDriver;
}  // namespace irr::video
class ConcurrentImageLoader;

// An image that is loaded in the background, once, and stays in the driver as long as this object lives. It
// may be deleted while the image is still on its way.
class CachedTexture {
 public:
  CachedTexture(const std::string& path, ConcurrentImageLoader& loader, irr::video::IVideoDriver* driver);

  // Null until it has come, and for good when the file can't be read.
  irr::video::ITexture* get() const;

 private:
  class Hold;
  std::shared_ptr<std::unique_ptr<Hold>> place;  // where the loader puts it, if it's still there by then
};
