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
  // Finds the aircraft that are in sight. `flight` must have a position and an altitude.
  Traffic(IPanelContext& context, const FlightSnapshot& flight, const Camera& camera);

  // Finds a free place beside each symbol for its height. The nearer aircraft choose first; in a crowd the
  // farther ones get none.
  void placeHeights(const Canvas& canvas, FreeRoom& room);
  void renderModels(irr::video::IVideoDriver& driver, irr::scene::IMesh* model) const;
  void renderSymbols(Canvas& canvas) const;

 private:
  struct Target {
    irr::core::vector3df offset;  // from the camera
    irr::core::vector2di pixel;
    double heightAbove;  // in the pilot's unit
    std::optional<double> trackRadians;
    double climbRadians;
    std::optional<irr::core::recti> placeOfHeight = {};
  };

  const Camera& camera;
  std::vector<Target> targets;  // the farthest first
};
