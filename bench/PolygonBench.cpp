/*
 * Measures how the time to prepare and mesh polygons grows with their number of corners. Circles
 * of a given size feed two paths: simplifying, preparing and stroking an outline, or filling an
 * area. The meshes are kept between runs.
 */
#include <cmath>

#include "Growth.h"
#include "gui/draw/AreaMesh.h"
#include "gui/draw/Outlines.h"
#include "gui/draw/StrokeMesh.h"

using irr::core::vector2df;
using Points = irr::core::array<vector2df>;

// The end point isn't repeated: with four corners the angles are 0, 90, 180 and 270 degrees, and
// closing the shape is left to the user.
static Points circle(int corners) {
  Points points;
  for (int i = 0; i < corners; ++i) {
    const float angle = 2 * irr::core::PI * i / corners;
    points.push_back(vector2df(640 + 300 * std::cos(angle), 360 + 300 * std::sin(angle)));
  }
  return points;
}

// A border on the map is simplified, and then drawn as a line.
static void strokeGrowth(benchmark::State& state) {
  MeshBuffer2D mesh;
  Points ready;
  measureGrowth(state, 12, [&](int scale) {
    // A fresh circle for each run, since simplifying changes the points in place.
    Points points = circle(1000 * scale);
    optimizePolygon(points, 0.01f, true);
    prepareForStroke(points, ready, 5, 0.5f, true);
    fillStrokeMesh(mesh, ready, {0xFFFFFFFF, 5, 0.01f, true, 0.5f, true});
  });
}
BENCHMARK(strokeGrowth);

static void fillGrowth(benchmark::State& state) {
  MeshBuffer2D mesh;
  measureGrowth(state, 120, [&](int scale) {
    fillAreaMesh(mesh, circle(200 * scale), 0xFFFFFFFF, vector2df(0, 0), vector2df(64, 64), 1);
  });
}
BENCHMARK(fillGrowth);
