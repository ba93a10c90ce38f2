#pragma once

#include "engine/Engine.h"

class Drawer2D;
class ICommonAppContext;

// A battery whose colour shows from far how full it is: red, yellow or green.
class BatterySymbol {
 public:
  static constexpr irr::f32 shape = 256.0f / 119;  // width to height

  explicit BatterySymbol(ICommonAppContext& context);

  // `state` is one of BatteryMonitor's; `fill` is from 0 to 1.
  void draw(const irr::core::recti& place, int state, double fill) const;

 private:
  void drawCell(const irr::core::recti& place, double fill) const;

  Drawer2D& drawer;
  irr::video::ITexture *shadow, *cell, *outline, *charging, *unknown;  // the driver's
};
