#pragma once

#include <optional>
#include <string>

#include "engine/Engine.h"

class IPanelContext;
class TrafficElement;
struct MapFrame;

// The other aircraft. Each is an arrowhead along its track, with its height above the own aircraft and its
// call sign below. For an aircraft just above the own symbol these texts stand above the arrowhead.
class TrafficLayer {
 public:
  explicit TrafficLayer(IPanelContext& context);

  void draw(const MapFrame& frame);

  // The height in the pilot's unit, rounded to tens and with its sign.
  static std::wstring formatHeight(double height);

 private:
  void drawTarget(const MapFrame& frame, const TrafficElement& target, std::optional<double> metresAbove);
  irr::core::vector2di drawHeight(const std::wstring& text, const irr::core::vector2di& top,
                                  irr::video::SColor colour);
  void drawCallSign(const MapFrame& frame, const std::wstring& text, const irr::core::vector2di& top);

  IPanelContext& context;
  irr::video::ITexture *arrowhead, *withoutTrack;
};
