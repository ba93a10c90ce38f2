#pragma once

#include <cstdint>
#include <vector>

#include "engine/Engine.h"

// Draws only those triangles of a large mesh round the camera that can be visible: about a third. Without a
// graphics card that saves far more time than it takes.
class TrianglesInSight {
 public:
  // Uses the driver's transforms and material. The mesh's last triangles are drawn first: in a terrain mesh
  // they are the nearest, so the ones that they hide aren't shaded. The driver must keep no copy of the
  // mesh's indices.
  void draw(irr::video::IVideoDriver& driver, irr::scene::SMeshBuffer& mesh);

 private:
  void findEdgesPassed(const irr::video::IVideoDriver& driver, const irr::scene::SMeshBuffer& mesh);

  // These two are members so that their memory is reused.
  std::vector<std::uint8_t> edgesPassed;  // per vertex, a bit for each edge of the view beyond which it lies
  irr::core::array<irr::u16> indices;
};
