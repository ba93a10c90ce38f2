#pragma once

#include "engine/Engine.h"

namespace engine {

// Textures that are made while it lives get no smaller copies, which take longer than all the rest.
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
