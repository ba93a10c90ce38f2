/*
 * Hands out square render target textures and lets several users share one of the same size.
 * requestTexture() looks for a target that suits the user before it creates another, and
 * removeRequest() frees the texture with its last user. Each request should be given back with the
 * same owner and id.
 */
#include "panels/manager/SharedRenderTargets.h"

#include <algorithm>
#include <cstdio>

SharedRenderTargets::~SharedRenderTargets() {
  for (const Target& target : targets) driver->removeTexture(target.texture);
}

bool SharedRenderTargets::Target::isFreeFor(const User& user) const {
  // If owner A uses the target with id 1, then A with id 2 and B with id 1 are both refused, but B
  // with id 2 may share it.
  return std::ranges::none_of(
      users, [&](const User& other) { return other.id == user.id || other.owner == user.owner; });
}

irr::video::ITexture* SharedRenderTargets::requestTexture(void* owner, int id, int size) {
  const User user{id, owner};
  const auto shared = std::ranges::find_if(
      targets, [&](const Target& target) { return target.size == size && target.isFreeFor(user); });
  if (shared != targets.end()) {
    shared->users.push_back(user);
    std::puts("rtt shared");
    return shared->texture;
  }

  const irr::core::stringc name = irr::core::stringc("rtt") + irr::core::stringc(int(targets.size()));
  irr::video::ITexture* texture =
      driver->addRenderTargetTexture(irr::core::dimension2du(size, size), name, irr::video::ECF_A8R8G8B8);
  // A failure isn't recorded, so a later request tries again.
  if (!texture) return nullptr;
  targets.push_back({texture, size, {user}});
  std::printf("size: %i new count (rtts): %i\n", size, int(targets.size()));
  return texture;
}

void SharedRenderTargets::removeRequest(irr::video::ITexture* texture, void* owner, int id) {
  const auto target =
      std::ranges::find_if(targets, [&](const Target& known) { return known.texture == texture; });
  // A texture that isn't in the list, null included, is ignored.
  if (target == targets.end()) return;
  std::erase(target->users, User{id, owner});
  if (!target->users.empty()) return;
  driver->removeTexture(texture);
  targets.erase(target);
}

bool SharedRenderTargets::areTexturesUpsideDown() const {
  return driver->getDriverType() == irr::video::EDT_OGLES2;
}
