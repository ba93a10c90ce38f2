#pragma once

#include <optional>
#include <string>

#include "engine/Engine.h"

class IPanelContext;
class TrafficElement;
struct MapFrame;

// The other aircraft: an arrowhead along the track, and below it the height above the own aircraft and the
// call sign. Just above the own aircraft's symbol they stand over the arrowhead.
class TrafficLayer {
 public:
  explicit TrafficLayer(IPanelContext& context);

  void draw(const MapFrame& frame);

  // In the pilot's unit, to tens, with its sign.
  static std::wstring formatHeight(double height);
  // Red for what is near in height, by yellow to green.
  static irr::video::SColor getHeightColour(double metres);

 private:
  void drawTarget(const MapFrame& frame, const TrafficElement& target, std::optional<double> metresAbove);
  irr::core::vector2di drawHeight(const std::wstring& text, const irr::core::vector2di& top,
                                  irr::video::SColor colour);
  void drawCallSign(const MapFrame& frame, const std::wstring& text, const irr::core::vector2di& top);

  IPanelContext& context;
  irr::video::ITexture *arrowhead, *withoutTrack;
};
