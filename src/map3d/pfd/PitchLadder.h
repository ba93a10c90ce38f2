#pragma once

#include <string>
#include <vector>

#include "map3d/pfd/FreeRoom.h"

class Camera;
class Canvas;
struct Pfd;

// The pitch ladder in one frame: the level line, and a rung for each five degrees of pitch. A low view has
// fewer rungs.
class PitchLadder {
 public:
  // `camera` must have the aircraft's attitude. Rungs and numbers avoid the areas that are reserved in
  // `room`, and reserve their own.
  PitchLadder(const Pfd& pfd, const Camera& camera, FreeRoom& room);
  // Draws the ladder, with gaps for texts that have been placed in `room` since the constructor.
  void draw(Canvas& canvas, const FreeRoom& room) const;

 private:
  struct Figure {
    std::wstring text;
    irr::core::vector2di centre;
  };

  std::vector<FreeRoom::Line> lines;
  std::vector<Figure> figures;
};
