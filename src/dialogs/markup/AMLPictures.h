#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"

// The pictures of a markup page, each loaded once. They are the page's alone, also where the program has
// loaded the same file for itself: so they can go with the page, and nobody misses one.
class AMLPictures {
 public:
  explicit AMLPictures(irr::IrrlichtDevice* device);
  ~AMLPictures() { clear(); }
  AMLPictures(const AMLPictures&) = delete;
  AMLPictures& operator=(const AMLPictures&) = delete;

  // Null when the file can't be read.
  irr::video::ITexture* get(const std::string& path);
  void clear();

 private:
  irr::IrrlichtDevice* device;
  engine::Ref<irr::video::IVideoDriver> driver;
  std::map<std::string, irr::video::ITexture*> textures;
};
