/*
 * Checks that details pages, the side view and the glide samples do no needless work in each frame
 * and leave nothing behind. Most benchmarks here run the whole app frame by frame with a small
 * panel configuration, and compare a quiet state with a busy one: allocations, processor time or
 * memory before and after. The last two need no app and drive a single class with made-up
 * positions and times. Limits are mostly ratios, so that they hold on fast and slow machines.
 */
#include <benchmark/benchmark.h>

#include <ctime>

#include "Allocations.h"
#include "Growth.h"
#include "ResidentMemory.h"
#include "app/AppChart.h"
#include "chart/IChart.h"
#include "chart/elements/AirspaceElement.h"
#include "chartwriter/ChartWriter.h"
#include "infopanels/glide/SampleWindow.h"
#include "infopanels/side/NearestSample.h"
#include "panels/PanelManager.h"
#include "procedures/ProcedureManager.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"

namespace {

// Building the lists and pages of an airport takes hundreds of allocations, so it must not happen in each
// frame.
void stillDetailsPage(benchmark::State& state) {
  FlyingApp app(createWindowDevice(1280, 720), "FactoryIndex = 15");
  // The change itself runs before the count starts, so just the allocations of the frame that
  // follows it are returned.
  const auto allocationsOf = [&](const std::function<void()>& change) {
    change();
    const std::size_t before = allocationCount();
    app.runFrame();
    return double(allocationCount() - before);
  };
  const double building = allocationsOf([&] { app.addLeg("XXIN"); });
  double still = 0;
  for (auto _ : state) still = allocationsOf([] {});
  const double rebuilding = allocationsOf([&] { app->getPanelManager().OnChartChanged(); });
  state.counters["building"] = building;
  state.counters["rebuilding"] = rebuilding;
  state.counters["still"] = still;
  // The frame after a change of the chart is the yardstick: if it needs 900 allocations, a still
  // frame may need 300. The number for the first building is reported but not judged.
  if (still > rebuilding / 3) state.SkipWithError("a page that doesn't change is built again");
}
BENCHMARK(stillDetailsPage)->Unit(benchmark::kMillisecond)->Iterations(20);

void openAndCloseDetails(benchmark::State& state) {
  FlyingApp app(createWindowWithoutRenderThreads(), "FactoryIndex = 12");
  const auto repeat = [&](int times) {
    for (int i = 0; i < times; ++i) {
      app->plan({L"Ok"});
      app->showDetails(app.find("XXIN"));
    }
    return std::pair(residentMegabytesInUse(), app.device->getVideoDriver()->getTextureCount());
  };
  for (auto _ : state) {
    // The first 20 rounds fill what is kept for good, so the next 100 should add nothing. Memory
    // may still vary by 1 MB, but the number of textures must be the same.
    const auto [memoryBefore, texturesBefore] = repeat(20);
    const auto [memory, textures] = repeat(100);
    state.counters["grownMB"] = memory - memoryBefore;
    if (memory > memoryBefore + 1 || textures != texturesBefore)
      state.SkipWithError("something is left behind");
  }
}
BENCHMARK(openAndCloseDetails)->Unit(benchmark::kSecond)->Iterations(1);

void planOverTheHills(FlyingApp& app) {
  app.fly(FlyingApp::at(15, 0), 1500);
  for (const char* target : {"XNW", "GANET", "XXSK"}) app.addLeg(target);
}

// The side view has its size in the standard layout, below a map; another page has the same map alone. The
// two pages take turns, without the renderer's threads, and the best of many short runs counts: so a busy
// machine doesn't decide.
void finishedSideView(benchmark::State& state) {
  // Used for both pages, so that they differ just by the side view and not by the map.
  const std::string map = "FactoryIndex = 2\nViewPortTY = 0.78\n";
  FlyingApp app(createWindowWithoutRenderThreads(),
                map + "[]\nPanelCount = 4\n[P2]\nFactoryIndex = 16\nViewPortSY = 0.78\nViewPortTX = 1\n" +
                    "ViewPortTY = 1\n[P3]\nPage = 2\nViewPortTX = 1\n" + map,
                FlyingApp::WITH_TERRAIN);
  planOverTheHills(app);
  const auto getFrameSeconds = [&](int page) {
    app->plan({});  // a pilot who does nothing for long would be taken for stuck
    while (app->getPanelManager().getCurrentPage() != page) app->getPanelManager().nextPage();
    // Two seconds of frames let the page finish its background work before anything is timed.
    for (const double begin = getSecs(); getSecs() - begin < 2;) app.runFrame();
    constexpr int runs = 10, frames = 10;
    double least = 1;
    for (int run = 0; run < runs; ++run) {
      // Processor time leaves out waiting, such as for the display.
      const std::clock_t begin = std::clock();
      for (int frame = 0; frame < frames; ++frame) app.runFrame();
      least = std::min(least, double(std::clock() - begin) / CLOCKS_PER_SEC / frames);
    }
    return least;
  };
  double without = 1, with = 1;
  for (auto _ : state) {
    // Both pages are measured in each iteration, so a slow spell of the machine is likely to touch
    // both, and the least of six rounds counts for each.
    without = std::min(without, getFrameSeconds(2));
    with = std::min(with, getFrameSeconds(0));
  }
  state.counters["withoutMs"] = without * 1000;
  state.counters["ratio"] = with / without;
  // A frame of 10 ms without the side view may take 13 ms with it.
  if (with > 1.3 * without)
    state.SkipWithError(
        ("with the side view a frame costs " + std::to_string(with / without) + " times as much").c_str());
}
BENCHMARK(finishedSideView)->Unit(benchmark::kSecond)->Iterations(6);

// Writes airspaces round the whole route, but above the view: the search takes many frames, and none of them
// has more to draw.
void writeManyAirspaces(const std::string& chartRoot) {
  ChartWriter writer;
  AirspaceElement airspace;
  airspace.Class = "D";
  // 500 corners divided by 79.6 give 6.28, one full turn. Each odd corner lies 0.001 further in
  // along the first coordinate, which makes the outline jagged.
  for (int corner = 0; corner < 500; ++corner)
    airspace.vertices.push_back(
        {0.05 + (0.4 - corner % 2 * 0.001) * std::cos(corner / 79.6), 0.1 + 0.4 * std::sin(corner / 79.6)});
  airspace.bottomFeet = 30000;
  // The same outline 300 times gives the search 150000 corners to go through.
  for (int i = 0; i < 300; ++i) writer.add(airspace);
  writer.write(chartRoot, "practice", "Thick");
}

void sideViewWhileAirspacesAreFound(benchmark::State& state) {
  FlyingApp app(createWindowDevice(1280, 720), "FactoryIndex = 16\nViewPortSY = 0.78");
  // The airspaces must be on disk before the chart is loaded, and loaded before the route is
  // planned, so that the search finds them.
  writeManyAirspaces(app.home / ".Velmora/ChartData");
  app->getAppChart().load(false, nullptr);
  planOverTheHills(app);
  const ProcedureManager& plan = app->getProcedureManager();
  for (auto _ : state) {
    while (!plan.getSideProfile()) app.runFrame();
    std::vector<double> frames;
    // Runs at least one frame before it asks, so the median below has a value even if the search
    // is already finished.
    do frames.push_back(secondsOf([&] { app.runFrame(); }));
    while (!plan.getSideProfile()->isAirspaceSearchFinished());
    std::ranges::sort(frames);
    // The median ignores a few slow frames. One frame after the end of the search is taken off,
    // and what remains is the cost of searching.
    const double more = frames[frames.size() / 2] - secondsOf([&] { app.runFrame(); });
    state.counters["frames"] = double(frames.size());
    state.counters["moreMs"] = more * 1000;
    if (more > 0.02) state.SkipWithError("the search holds up the frames");
  }
}
BENCHMARK(sideViewWhileAirspacesAreFound)->Unit(benchmark::kMillisecond)->Iterations(1);

void nearestSampleOfAStillAircraft(benchmark::State& state) {
  const SideProfile profile(1024, 1, 100e3);
  NearestSample nearest;
  // With 0 the position is the same in all 1000 frames. With 1e-5 it differs in each frame, though
  // it moves less than 0.01 degrees in total.
  const auto search = [&](double degreesPerFrame) {
    return secondsOf([&] {
      for (int frame = 0; frame < 1000; ++frame)
        benchmark::DoNotOptimize(nearest.find(profile, {1 + frame * degreesPerFrame, 1}).sample);
    });
  };
  double still = 1, moving = 1;
  for (auto _ : state) {
    still = std::min(still, search(0));
    moving = std::min(moving, search(1e-5));
  }
  state.counters["ratio"] = still / moving;
  // A still aircraft may take a twentieth of the time. That leaves room for a first search and the
  // cheap check in the other frames.
  if (still > moving / 20) state.SkipWithError("it is searched though nothing has changed");
}
BENCHMARK(nearestSampleOfAStillAircraft)->Unit(benchmark::kMillisecond)->Iterations(5);

// Uses the time spans and spacings of the glide computer and of the glide information.
void glideSamplesOfAnHour(benchmark::State& state) {
  constexpr double frameSeconds = 0.036;
  for (auto _ : state)
    for (const auto& [span, spacing] : {std::pair(60.0, 1.0), std::pair(30.0, 0.1)}) {
      SampleWindow window(span, spacing);
      // An hour has 100000 frames of 36 ms.
      for (double now = 0; now < 3600; now += frameSeconds) window.updateTimeAverage(-1, now);
      // The limits are 61 and 301 samples, one more than the spacings that fit, since both ends
      // count. Keeping each frame would give about 1667 in 60 seconds.
      if (double(window.size()) > span / spacing + 1) state.SkipWithError("the samples pile up");
    }
}
BENCHMARK(glideSamplesOfAnHour)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
