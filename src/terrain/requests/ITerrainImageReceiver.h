#pragma once

#include "core/math/ChartPosition.h"
#include "engine/Engine.h"

// Receives the images that it has requested from the terrain. Every panel is one.
class ITerrainImageReceiver {
 public:
  virtual ~ITerrainImageReceiver() = default;
  // The requested image has been filled. `allUndefined`: there is no terrain data for any of its pixels. The
  // heights are metres; a pixel without data counts as 0.
  virtual void OnTerrainImageResult(const ChartPosition& /*northWest*/, const ChartPosition& /*southEast*/,
                                    irr::video::IImage*, bool /*allUndefined*/, float /*lowest*/,
                                    float /*average*/, float /*highest*/) {}
};
