#pragma once

#include "engine/Engine.h"

class IPanelContext;
struct MapFrame;

// The own aircraft, and the line ahead of it with a tick at each unit of distance. The symbol is yellow while
// the position or heading is doubtful, and red when one of them is wrong or lost.
class Ownship {
 public:
  explicit Ownship(IPanelContext& context);

  void draw(const MapFrame& frame);

 private:
  void drawNose(const MapFrame& frame, const irr::core::vector2df& aircraft, double direction);
  irr::video::SColor getTint() const;

  IPanelContext& context;
  irr::video::ITexture *plane, *nose, *tick, *bigTick;
};
