#pragma once

#include <optional>
#include <vector>

#include "engine/Engine.h"

class Camera;
class Canvas;
class IPanelContext;
struct FlightSnapshot;

// The other aircraft in one frame of a view: a model that shows where each is going, and a symbol with its
// height above the own one.
class Traffic {
 public:
  // Finds those that are in sight. The flight has a position and an altitude.
  Traffic(IPanelContext& context, const FlightSnapshot& flight, const Camera& camera);

  void renderModels(irr::video::IVideoDriver& driver, irr::scene::IMesh* model) const;
  void renderSymbols(Canvas& canvas) const;

 private:
  struct Target {
    irr::core::vector3df offset;  // from the camera
    irr::core::vector2di pixel;
    double heightAbove;           // in the pilot's unit
    std::optional<double> track;  // radians
    double climbAngle;            // radians
  };

  const Camera& camera;
  std::vector<Target> targets;  // the farthest first
};
