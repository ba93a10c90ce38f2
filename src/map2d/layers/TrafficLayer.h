#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Engine.h"

class IPanelContext;
class TrafficElement;
struct MapFrame;

// The other aircraft. Each is an arrowhead along its track, with its height above the own aircraft and its
// call sign below. For an aircraft just above the own symbol these texts stand above the arrowhead. A height
// that a more important aircraft would cover, if only in part, is left out, and so is a call sign that would
// cover any height.
class TrafficLayer {
 public:
  explicit TrafficLayer(IPanelContext& context);

  void draw(const MapFrame& frame);

  // The height in the pilot's unit, rounded to tens and with its sign.
  static std::wstring formatHeight(double height);

 private:
  // One of the aircraft, laid out on the panel.
  struct Mark {
    const TrafficElement* target;
    irr::core::vector2df place;
    int size = 0;
    std::wstring height = {};  // empty when it isn't known
    irr::video::SColor colour = {};
    irr::core::recti plate = {};  // the height's; without one a point
    std::wstring callSign = {};
    irr::core::recti callSignBox = {};
    bool hasTexts = true;
  };

  Mark layOut(const MapFrame& frame, const TrafficElement& target, std::optional<double> metresAbove) const;
  static void leaveOutCoveredTexts(std::vector<Mark>& marks);
  void drawMark(const MapFrame& frame, const Mark& mark);
  void drawHeight(const Mark& mark);
  void drawCallSign(const MapFrame& frame, const Mark& mark);

  IPanelContext& context;
  irr::video::ITexture *arrowhead, *withoutTrack;
};
