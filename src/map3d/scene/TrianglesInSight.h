#pragma once

#include <cstdint>
#include <vector>

#include "engine/Engine.h"

// Draws of a large mesh round the camera only the part that may be seen: about a third. Without a graphics
// card that saves far more than it costs.
class TrianglesInSight {
 public:
  // With the driver's transforms and material. The last triangles come first: in a terrain mesh they are the
  // nearest, and what they hide isn't shaded. The driver must keep no copy of the mesh's indices.
  void draw(irr::video::IVideoDriver& driver, irr::scene::SMeshBuffer& mesh);

 private:
  void findEdgesPassed(const irr::video::IVideoDriver& driver, const irr::scene::SMeshBuffer& mesh);

  // Both are kept for their memory.
  std::vector<std::uint8_t> edgesPassed;  // by each vertex: a bit for each edge of the view
  irr::core::array<irr::u16> indices;
};
