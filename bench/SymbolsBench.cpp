/*
 * Measures drawing on the 2D map: the symbols of roads and lakes, and the solver that places
 * labels. Two benchmarks compare a usual amount with a multiple of it, so they depend little on
 * the speed of the machine. The last one first draws until the labels are settled and then holds a
 * frame to a fixed time, during which the solver must stay at rest.
 */
#include <benchmark/benchmark.h>

#include <cmath>

#include "Growth.h"
#include "chart/elements/GroundGeometryElement.h"
#include "map2d/labels/MapLabels.h"
#include "support/TestApp.h"
#include "support/TestSymbols.h"
#include "symbols/SymbolRules.h"

// Roads and lakes alternate, and all are in view.
static std::vector<GroundGeometryElement> createLandscape(int count) {
  constexpr int vertexCount = 24;
  std::vector<GroundGeometryElement> landscape(count);
  for (int i = 0; i < count; ++i) {
    GroundGeometryElement& ground = landscape[i];
    ground.type = i % 2 ? GroundGeometryElement::LAKE : GroundGeometryElement::HIGHWAY;
    ground.geotype = i % 2 ? GroundGeometryElement::AREA : GroundGeometryElement::LINE;
    for (int k = 0; k < vertexCount; ++k) {
      const double angle = 2 * irr::core::PI64 * k / vertexCount;
      // Each shape is a ring of 24 points with radius 0.01. The sines scatter the middles within
      // 0.5 and 0.3 of the origin, the same way in each run.
      ground.vertices.push_back(
          {0.5 * std::sin(i) + 0.01 * std::sin(angle), 0.3 * std::sin(i * 1.7) + 0.01 * std::cos(angle)});
    }
    ground.recalculateBoundingBox();
  }
  return landscape;
}

static void Symbols_TenTimesTheRoadsAndLakes(benchmark::State& state) {
  constexpr int usual = 300;
  TestApp app(createWindowDevice(1280, 720));
  TestRenderers renderers(app);
  TestMapView map({1280, 720});
  const std::vector<GroundGeometryElement> landscape = createLandscape(10 * usual);
  // Compares 300 shapes with 3000. Ten times the work may take twelve times as long, which leaves
  // room for noise but not for quadratic growth.
  measureGrowth(state, 12, [&](int scale) {
    app.device->getVideoDriver()->beginScene();
    for (int i = 0; i < scale * usual; ++i) renderers.of(landscape[i]).render2D(landscape[i], map, i, false);
    app.endFrame();
  });
}
BENCHMARK(Symbols_TenTimesTheRoadsAndLakes)->Iterations(5)->Unit(benchmark::kMillisecond);

// The argument is how many pixels the labels lie from the middle of the map.
static void Labels_TwiceAsManyInAnIteration(benchmark::State& state) {
  constexpr int usual = 2000, columns = 50;
  RectangleGradientDescent descents[2];
  // The first 2000 rectangles go into both descents, the rest into the second alone, which so ends
  // with 4000. The larger one thus contains the smaller.
  for (int i = 0; i < 2 * usual; ++i)
    for (int scale = i / usual; scale < 2; ++scale)
      descents[scale].rectangles.push_back(
          {state.range(0) + i % columns * 150., i / columns * 90., 60, 20, 0, 30, 30});
  measureGrowth(
      state, 2.5, [&](int scale) { descents[scale - 1].optimize({.iterations = 1, .useAnchors = true}); }, 2);
}
BENCHMARK(Labels_TwiceAsManyInAnIteration)
    ->Arg(0)
    ->Arg(1000000)
    ->Iterations(50)
    ->Unit(benchmark::kMillisecond);

static void Labels_TwoHundredAtRest(benchmark::State& state) {
  constexpr double frameSeconds = 0.036;
  TestApp app(createWindowDevice(1280, 720));
  TestMapView map({1280, 720});
  MapLabels labels(app);
  for (int i = 0; i < 200; ++i) {
    TextLabel label = labelOnPlate(L"XX" + std::to_wstring(i), 0xFFFFFFFF);
    // Fourteen labels make a row. Label 199 is in column 3 of row 14, so the rows reach from -0.3
    // to 0.26.
    label.anchor = {{i % 14 * 0.078 - 0.51, i / 14 * 0.04 - 0.3}, 0, 10, 10};
    labels.addTextLabel(label, map.conditions);
  }
  const auto drawFrame = [&] {
    app.device->getVideoDriver()->beginScene();
    labels.draw(map.view);
    app.endFrame();
  };
  while (!labels.isSettled()) drawFrame();

  double shortest = 1;
  for (auto _ : state) {
    shortest = std::min(shortest, secondsOf(drawFrame));
    // Asked after each frame, since the time alone wouldn't show a solver that starts again
    // briefly.
    if (!labels.isSettled()) state.SkipWithError("a resting map starts the solver");
  }
  state.counters["shortestMs"] = shortest * 1000;
  if (shortest > frameSeconds) state.SkipWithError("the frame takes too long");
}
BENCHMARK(Labels_TwoHundredAtRest)->Iterations(30)->Unit(benchmark::kMillisecond);
