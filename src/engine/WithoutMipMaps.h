#pragma once

#include "engine/Engine.h"

namespace engine {

// While an object of this class exists, new textures get no smaller copies (mip maps). Making those takes
// longer than all the rest of a texture.
class WithoutMipMaps {
 public:
  explicit WithoutMipMaps(irr::video::IVideoDriver* driver)
      : driver(driver), before(driver->getTextureCreationFlag(irr::video::ETCF_CREATE_MIP_MAPS)) {
    driver->setTextureCreationFlag(irr::video::ETCF_CREATE_MIP_MAPS, false);
  }
  ~WithoutMipMaps() { driver->setTextureCreationFlag(irr::video::ETCF_CREATE_MIP_MAPS, before); }
  WithoutMipMaps(const WithoutMipMaps&) = delete;
  WithoutMipMaps& operator=(const WithoutMipMaps&) = delete;

 private:
  irr::video::IVideoDriver* driver;
  bool before;
};

}  // namespace engine
