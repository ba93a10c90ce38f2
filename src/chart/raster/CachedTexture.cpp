#include "chart/raster/CachedTexture.h"

#include "core/images/ConcurrentImageLoader.h"

// Two loads of one file deliver the very same texture: it leaves the driver with the last who holds it.
class CachedTexture::Hold {
 public:
  Hold(irr::video::ITexture* texture, irr::video::IVideoDriver* driver) : texture(texture), driver(driver) {
    texture->grab();
  }
  ~Hold() {
    constexpr int driverAndThis = 2;
    if (texture->getReferenceCount() == driverAndThis) driver->removeTexture(texture);
    texture->drop();
  }
  Hold(const Hold&) = delete;
  Hold& operator=(const Hold&) = delete;

  irr::video::ITexture* get() const { return texture; }

 private:
  irr::video::ITexture* texture;
  irr::video::IVideoDriver* driver;
};

CachedTexture::CachedTexture(const std::string& path, ConcurrentImageLoader& loader,
                             irr::video::IVideoDriver* driver)
    : place(std::make_shared<std::unique_ptr<Hold>>()) {
  loader.loadTexture(path, [target = std::weak_ptr(place), driver](irr::video::ITexture* texture) {
    if (!texture) return;
    auto hold = std::make_unique<Hold>(texture, driver);
    if (const auto stillThere = target.lock()) *stillThere = std::move(hold);
  });
}

irr::video::ITexture* CachedTexture::get() const { return *place ? (*place)->get() : nullptr; }
