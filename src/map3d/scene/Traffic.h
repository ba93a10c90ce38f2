#pragma once

#include <optional>
#include <vector>

#include "engine/Engine.h"

class Camera;
class Canvas;
class FreeRoom;
class IPanelContext;
struct FlightSnapshot;

// The other aircraft in one frame of a view: a model that shows where each is going, and a symbol with its
// height above the own one.
class Traffic {
 public:
  // Finds those that are in sight. The flight has a position and an altitude.
  Traffic(IPanelContext& context, const FlightSnapshot& flight, const Camera& camera);

  // Each height stands at a free side of its symbol. The nearer aircraft chooses first; in a crowd the
  // farther ones go without.
  void placeHeights(const Canvas& canvas, FreeRoom& room);
  void renderModels(irr::video::IVideoDriver& driver, irr::scene::IMesh* model) const;
  void renderSymbols(Canvas& canvas) const;

 private:
  struct Target {
    irr::core::vector3df offset;  // from the camera
    irr::core::vector2di pixel;
    double heightAbove;           // in the pilot's unit
    std::optional<double> track;  // radians
    double climbAngle;            // radians
    std::optional<irr::core::recti> placeOfHeight = {};
  };

  const Camera& camera;
  std::vector<Target> targets;  // the farthest first
};
