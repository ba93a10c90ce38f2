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

  // In pixels of the projection, the current leg on top.
  void drawLines(const MapConditions& map, const MapProjection& projection,
                 std::size_t mostLaterLegs = std::numeric_limits<std::size_t>::max());
  // None while the plan is locked. The leg whose end is under the finger gets none either.
  void drawKnobs(const MapFrame& frame, const IProcedure* dragged);

  static float getKnobSize(const MapConditions& map);

 private:
  void drawProcedure(const IProcedure& leg, const MapProjection& projection, float width, bool isCurrent);

  IPlanningContext& context;
  irr::video::ITexture *course, *entry, *proceeding, *knob;
  irr::core::array<irr::core::vector2df> points;  // kept for its memory
};
