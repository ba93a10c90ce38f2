#pragma once

#include <map>
#include <string>

#include "engine/Engine.h"
#include "engine/Ref.h"

// The pictures of a markup page, each loaded once. They are never shared with the rest of the program, even
// when it uses the same files: so they can be removed with the page.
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
