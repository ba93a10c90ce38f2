#pragma once

#include <vector>

#include "engine/Engine.h"
#include "procedures/CourseElement.h"

// Triangles that belong to no engine object, so that they can pass between threads.
struct Triangles {
  std::vector<irr::video::S3DVertex> vertices;
  std::vector<irr::u16> indices;
};

// All gates of a course, to be drawn in two calls.
struct CorridorMesh {
  // What the mesh is made from.
  struct Order {
    CourseList course;
    irr::core::vector3df gateSize;
    ChartPosition position;  // the aircraft's, and the origin of the vertices
    double altitudeMetres = 0;
  };

  Order order;
  Triangles ahead, behind;
  // When the aircraft is farther than this from the origin, it would soon see the last gate.
  double rangeMetres = 0;
};

// Joins all buffers of the model.
Triangles mergeGateModel(const irr::scene::IMesh& model);
// The gate must have vertices.
CorridorMesh buildCorridorMesh(const CorridorMesh::Order& order, const Triangles& gate);
