#include "dialogs/markup/AMLPictures.h"

#include "core/images/LoadImage.h"
#include "core/images/TexturePicture.h"

using irr::video::ITexture;

AMLPictures::AMLPictures(irr::IrrlichtDevice* device)
    : device(device), driver(engine::Ref<irr::video::IVideoDriver>::share(device->getVideoDriver())) {}

ITexture* AMLPictures::get(const std::string& path) {
  const auto known = textures.find(path);
  if (known != textures.end()) return known->second;
  TexturePicture picture(driver.get(), loadImage(device, path));
  if (!picture) return nullptr;
  // The texture gets a name of its own. Under the file's name others would find it, and still use it after it
  // was removed.
  return textures[path] = picture.addTo(driver.get(), ("markup page: " + path).c_str());
}

void AMLPictures::clear() {
  for (const auto& [path, texture] : textures) driver->removeTexture(texture);
  textures.clear();
}
