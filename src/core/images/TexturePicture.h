#pragma once

#include <vector>

#include "engine/Engine.h"
#include "engine/Ref.h"

// A picture made ready for a texture that stays smooth when it is drawn much smaller. The driver can make the
// smaller copies as well, but holds up the main thread for that; this can be made on any thread.
class TexturePicture {
 public:
  TexturePicture() = default;
  // A null image gives an empty picture.
  TexturePicture(irr::video::IVideoDriver* driver, engine::Ref<irr::video::IImage> source);

  explicit operator bool() const { return bool(image); }
  // Main thread only. The texture belongs to the driver.
  irr::video::ITexture* addTo(irr::video::IVideoDriver* driver, const irr::io::path& name);

 private:
  engine::Ref<irr::video::IImage> image;
  std::vector<irr::u32> smallerCopies;  // one behind the other, each half as wide and high as the one before
};
