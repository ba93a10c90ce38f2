#pragma once

#include "engine/Engine.h"

class ICommonAppContext;
struct InstallationAngles;

// The device before an instrument panel, turned as the angles say: the pilot compares it with what he sees.
class TabletView {
 public:
  explicit TabletView(ICommonAppContext& context);
  // Draws into the largest 4:3 part of the place.
  void render(const irr::core::recti& place, const InstallationAngles& angles) const;

 private:
  void drawTablet(const InstallationAngles& angles) const;

  ICommonAppContext& context;
  irr::video::IVideoDriver* driver;
  irr::video::ITexture* cockpit;
  irr::scene::IMesh* tablet;
};
