#pragma once

#include "engine/Engine.h"

class Drawer2D;
class ICommonAppContext;
struct WarningType;

// A lamp with the sign of what it watches.
class LampSymbol {
 public:
  static constexpr irr::f32 shape = 1;  // width to height

  LampSymbol(ICommonAppContext& context, const WarningType& type);

  void draw(const irr::core::recti& place, irr::video::SColor colour) const;

 private:
  Drawer2D* drawer;
  irr::video::ITexture *lamp, *overlay;  // the driver's; the overlay may be null
};
