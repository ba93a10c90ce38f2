#pragma once

#include <cstddef>
#include <limits>

#include "engine/Engine.h"

class IPlanningContext;
class IProcedure;
struct MapConditions;
struct MapFrame;
struct MapProjection;

// The flight plan on a map: the paths of the legs still to fly, and the knobs by which their ends are
// dragged.
class PlanLayer {
 public:
  explicit PlanLayer(IPlanningContext& context);

  // Draws the legs in pixels of the projection, the current one on top. Of the legs after it only
  // `mostLaterLegs` are drawn.
  void drawLines(const MapConditions& map, const MapProjection& projection,
                 std::size_t mostLaterLegs = std::numeric_limits<std::size_t>::max());
  // Draws no knobs while the plan is locked, and none for `dragged`, the leg whose end is under the finger.
  void drawKnobs(const MapFrame& frame, const IProcedure* dragged);

  static float getKnobSize(const MapConditions& map);

 private:
  void drawProcedure(const IProcedure& leg, const MapProjection& projection, float width, bool isCurrent);

  IPlanningContext& context;
  irr::video::ITexture *course, *entry, *proceeding, *knob;
  irr::core::array<irr::core::vector2df> points;  // a member so that its memory is reused
};
