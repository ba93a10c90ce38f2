#pragma once

#include <string>
#include <vector>

#include "map3d/pfd/FreeRoom.h"

class Camera;
class Canvas;
struct Pfd;

// The level line, and a rung for each five degrees of pitch, in one frame. A low view has fewer rungs.
class PitchLadder {
 public:
  // The camera has the aircraft's attitude. Rungs and figures give way to what is in the room already.
  PitchLadder(const Pfd& pfd, const Camera& camera, FreeRoom& room);
  // With gaps for the texts that have come into the room since.
  void draw(Canvas& canvas, const FreeRoom& room) const;

 private:
  struct Figure {
    std::wstring text;
    irr::core::vector2di centre;
  };

  std::vector<FreeRoom::Line> lines;
  std::vector<Figure> figures;
};
