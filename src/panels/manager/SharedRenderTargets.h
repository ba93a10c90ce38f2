#pragma once

#include <vector>

#include "engine/Engine.h"

// Lends square textures to draw into. They are large: users of equal size that are never drawn in the same
// frame share one.
class SharedRenderTargets {
 public:
  explicit SharedRenderTargets(irr::video::IVideoDriver* driver) : driver(driver) {}
  ~SharedRenderTargets();
  SharedRenderTargets(const SharedRenderTargets&) = delete;
  SharedRenderTargets& operator=(const SharedRenderTargets&) = delete;

  // Requests with different ids must never draw in the same frame: panels pass the number of their page. Null
  // when the driver can't make the texture.
  irr::video::ITexture* requestTexture(void* owner, int id, int size);
  // Gives back what was requested with the same owner and id.
  void removeRequest(irr::video::ITexture* texture, void* owner, int id);
  // True where the driver gives the textures back upside down.
  bool areTexturesUpsideDown() const;

 private:
  struct User {
    int id;
    void* owner;
    bool operator==(const User&) const = default;
  };
  struct Target {
    irr::video::ITexture* texture;
    int size;
    std::vector<User> users;
    bool isFreeFor(const User& user) const;
  };

  irr::video::IVideoDriver* driver;
  std::vector<Target> targets;
};
