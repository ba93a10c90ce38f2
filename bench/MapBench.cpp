/*
 * Draws chart maps in a real window and fails a benchmark through SkipWithError when a frame time,
 * a texture count or an amount of chart work passes its limit. Most benchmarks build a page with
 * one map, fill its chart and draw frames by hand, so they decide when events, rendering and image
 * loading happen. The chart's counters `judged` and `drawn` are shared by the helpers and the
 * benchmarks, which compare their values before and after a frame. Setup and warm-up frames come
 * before the baselines, so that a later change comes from the map itself.
 */
#include <GL/gl.h>
#include <benchmark/benchmark.h>

#include <cmath>
#include <ctime>
#include <filesystem>
#include <vector>

#include "Growth.h"
#include "PilotWindow.h"
#include "ResidentMemory.h"
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "app/StandardConfig.h"
#include "chart/elements/AirspaceElement.h"
#include "chart/elements/WaypointElement.h"
#include "chart/tiles/TileCover.h"
#include "core/images/ConcurrentImageLoader.h"
#include "sensors/data/Traffic_Data.h"
#include "support/MapApp.h"
#include "support/Paths.h"
#include "support/Program.h"
#include "terrain/TerrainManager.h"

namespace {

// A map on a full page at 1280 x 720. It uses the real clock.
struct Page : MapApp {
  explicit Page(engine::Ref<irr::IrrlichtDevice> window = openPilotWindow()) : MapApp(std::move(window)) {
    options.clock = getSecs;
  }

  // Adds elements, spread over the view. Every tenth is an airspace.
  void fill(int count) {
    // Both vectors get their full size at once, because `elements` keeps pointers into them that
    // would dangle if they grew.
    std::vector<WaypointElement> waypoints(count);
    // The counts used here are multiples of ten, so the last airspace index fits: for 100 elements
    // it is 90 / 10 = 9, in a vector of 10.
    std::vector<AirspaceElement> airspaces(count / 10);
    std::vector<const IChartElement*> elements;
    for (int i = 0; i < count; ++i) {
      // The fractional parts scatter the places evenly and the same way in each run. Longitudes
      // lie from -0.5 to 0.5 and latitudes from -0.3 to 0.3: element 1 lands at about 0.255 and
      // 0.042.
      const ChartPosition place{std::fmod(i * 0.7548777, 1) - 0.5, 0.6 * std::fmod(i * 0.5698403, 1) - 0.3};
      waypoints[i].position = place;
      if (i % 10 == 0)
        airspaces[i / 10] =
            createBoxAirspace(place.longitude, place.latitude, place.longitude + 0.03, place.latitude - 0.03);
      // The cast gives both branches a common pointer type. At each tenth index the airspace goes
      // in and the waypoint of that index stays out, so the chart gets exactly `count` elements.
      elements.push_back(i % 10 == 0 ? static_cast<IChartElement*>(&airspaces[i / 10]) : &waypoints[i]);
    }
    setChart(elements);
    loadMaps({"drawNose = 1"});
    // Drawing to the end here means that callers start with a finished chart.
    drawChart();
  }
  void drawFrame() {
    handleEvents(0);
    irr::video::IVideoDriver* driver = device->getVideoDriver();
    driver->beginScene();
    maps[0]->render({0, 0, 1280, 673});
    gui.getEnvironment().drawAll();
    driver->endScene();
    // OpenGL may return before its commands are carried out. Waiting for them here makes a
    // measured frame include its rendering.
    glFinish();
  }
  // Runs frames until the chart is drawn.
  void drawChart() {
    maps[0]->OnChartStyleChanged();
    // The -1 forces a first frame, since the sum can't be negative. A sum that goes 0, 30, 30
    // takes two frames: the loop ends after the first one that neither judges nor draws an
    // element.
    for (int before = -1; before != squares->judged + int(squares->drawn.size());) {
      before = squares->judged + squares->drawn.size();
      drawFrame();
    }
    // Only `drawn` is emptied. `judged` keeps counting, so users of it must compare two readings.
    squares->drawn.clear();
  }
  void addTraffic(int count) {
    Traffic_Data& traffic = sensor.put(Traffic_Data());
    for (int i = 1; i <= count; ++i) {
      TrafficElement& target = traffic.targets[i];
      target.icaoAddress = i;
      // The targets lie on a spiral: target i is at most 0.01 * i from the centre in longitude and
      // 0.006 * i in latitude, so 50 targets stay within 0.5 and 0.3.
      target.position = {0.01 * i * std::sin(i), 0.006 * i * std::cos(i)};
      target.altitudeFeet = 100 * i;
      target.trackDegrees = 7 * i;
      target.name = "DEAB" + std::to_string(i);
    }
  }
  // Stores an image for each map tile under the view.
  void storeTiles() {
    irr::video::IVideoDriver* driver = device->getVideoDriver();
    const auto image = engine::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {8, 8}));
    const auto store = [&](const OSMTileIndex& tile) {
      const std::filesystem::path path = testChart->setup.imagesFolder + "tiles/" + tile.getFileName();
      std::filesystem::create_directories(path.parent_path());
      driver->writeImageToFile(image.get(), path.c_str());
    };
    runForEachTile(store, {-0.1, 0.1}, {0.1, -0.1}, TileContentTable::highestZoom);
  }
  double getShortestFrame(int frames) {
    // Other programs can only lengthen a frame, so the shortest one comes closest to its own cost.
    // Starting at 1 caps the result at one second.
    double shortest = 1;
    for (int i = 0; i < frames; ++i) shortest = std::min(shortest, secondsOf([&] { drawFrame(); }));
    return shortest;
  }
};

// Measures a resting map over the open sea, where each tile is drawn, and under the practice region's
// terrain.
void restingMapOverTiles(benchmark::State& state) {
  Page page;
  // Declared after the page, the loader is destroyed before it, while the device that it was given
  // still exists.
  ConcurrentImageLoader loader(page.device.get());
  page.fill(0);
  page.testChart->setup.device = page.device.get();
  page.testChart->setup.imageLoader = &loader;
  page.addPracticeTerrain();
  page.style2D = Style2D::LIGHT_TILES;
  // Three seconds of frames give the images and the terrain time to arrive before the baseline is
  // taken. Each round updates the loader first and then draws.
  for (const double begin = getSecs(); getSecs() - begin < 3; page.drawFrame()) {
    loader.update();
  }
  // If the map looked for missing tiles again, it would find them now.
  page.storeTiles();
  // The baseline comes after the files are stored, so a single tile loaded during the measured
  // frames changes the count and fails the check.
  const unsigned textures = page.device->getVideoDriver()->getTextureCount();
  double frame = 1;
  const std::clock_t begin = std::clock();
  for (auto _ : state) {
    frame = std::min(frame, page.getShortestFrame(1));
    loader.update();
  }
  if (page.device->getVideoDriver()->getTextureCount() != textures)
    state.SkipWithError("a resting map opens files");
  // std::clock adds up the time of all threads in the process, so this can exceed the frame's
  // duration: four threads busy for 10 ms each count as 40 ms.
  const double processorMs =
      1000.0 * double(std::clock() - begin) / CLOCKS_PER_SEC / double(state.iterations());
  state.counters["frameMs"] = frame * 1000;
  state.counters["processorMs"] = processorMs;
  if (frame > 0.036)
    state.SkipWithError(("a frame takes " + std::to_string(frame) + " s, and " + std::to_string(processorMs) +
                         " ms of all processors")
                            .c_str());
}
BENCHMARK(restingMapOverTiles)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(100);

void restingMapOverAFullChart(benchmark::State& state) {
  Page page;
  page.fill(0);
  // The empty chart sets the yardstick on the same page and window, so the limit is a ratio and
  // doesn't depend on the machine's speed.
  const double empty = page.getShortestFrame(50);
  page.fill(20000);
  const auto countWork = [&] {
    return page.squares->judged + page.squares->passes + page.chart->getElementCacheMissCount() +
           page.device->getVideoDriver()->getTextureCount();
  };
  // fill has already drawn the chart to its end, so from here on resting frames must leave this
  // sum as it is.
  const auto workBefore = countWork();
  double full = 1;
  for (auto _ : state) full = std::min(full, page.getShortestFrame(1));
  state.counters["fullByEmpty"] = full / empty;
  // If an empty map takes 4 ms, a full one may take up to 6 ms.
  if (full > 1.5 * empty) state.SkipWithError("the chart costs time at rest");
  if (countWork() != workBefore) state.SkipWithError("a resting map works on its chart");
}
BENCHMARK(restingMapOverAFullChart)->Unit(benchmark::kMillisecond)->Iterations(50);

void drawingTenTimesTheElements(benchmark::State& state) {
  Page page;
  const auto timeChart = [&](int count) {
    page.fill(count);
    // fill has drawn the chart once already, so both timed runs are redraws, and the faster one
    // counts.
    return std::min(secondsOf([&] { page.drawChart(); }), secondsOf([&] { page.drawChart(); }));
  };
  for (auto _ : state) {
    const double few = timeChart(2000), many = timeChart(20000);
    state.counters["manyMs"] = many * 1000;
    state.counters["growth"] = many / few;
    // Ten times the elements may take twelve times as long. This leaves room for noise but not for
    // quadratic growth, which would give about a hundred.
    if (many > 12 * few) state.SkipWithError("the fuller chart takes too long");
  }
}
BENCHMARK(drawingTenTimesTheElements)->Unit(benchmark::kMillisecond)->Iterations(1);

// The clock moves only when an element is drawn: by a millisecond.
void slicesOfAFullChart(benchmark::State& state) {
  Page page;
  page.options.clock = [&] { return page.now; };
  page.fill(5000);
  // Set only after fill, so the clock stands still while the chart is drawn for the first time.
  page.squares->onDraw = [&] { page.now += 0.001; };
  for (auto _ : state) {
    page.maps[0]->OnChartStyleChanged();
    std::size_t slice = 0;
    do {
      page.squares->drawn.clear();
      page.drawFrame();
      // The allowance grows from slice to slice and then stays level: 31 elements, 35, 39, up to
      // 151 from the 31st slice on. At a millisecond for each element, the number of elements is
      // also the slice's time, and the extra one is the element that crosses the limit.
      if (page.squares->drawn.size() > std::min<std::size_t>(30 + 4 * slice++, 150) + 1)
        state.SkipWithError("a slice outlasts its budget by more than an element");
    } while (!page.squares->drawn.empty());
    // The last frame, which draws nothing and ends the loop, is counted too.
    state.counters["slices"] = slice;
  }
}
BENCHMARK(slicesOfAFullChart)->Unit(benchmark::kMillisecond)->Iterations(1);

// All elements lie near the cross, so that each query must check all of them.
void queriesOfTheCross(benchmark::State& state) {
  constexpr int count = 20, movesInAFrame = 5;
  Page page;
  const std::vector<WaypointElement> waypoints(count);
  std::vector<const IChartElement*> elements;
  for (const WaypointElement& waypoint : waypoints) elements.push_back(&waypoint);
  page.fly({0.1, 0.1});
  page.options.clock = [&] { return page.now; };
  page.setChart(elements);
  page.loadMaps();
  page.drawChart();
  // Draws one frame and returns how many elements were judged in it.
  const auto countJudged = [&] {
    const int before = page.squares->judged;
    page.drawFrame();
    return page.squares->judged - before;
  };
  int x = 300;
  page.finger.press(x, 300);
  // The press alone causes this query, so its count is the measure for the frames below.
  const int ofOneQuery = countJudged();
  for (auto _ : state) {
    for (int i = 0; i < movesInAFrame; ++i) page.finger.move(++x, 300);
    // Five moves before one frame may cost only one query, not five. A count of zero fails too,
    // since the comparison would then prove nothing.
    if (ofOneQuery == 0 || countJudged() != ofOneQuery) state.SkipWithError("not one query in a frame");
    if (countJudged() != 0) state.SkipWithError("the resting cross asks the chart");
  }
}
BENCHMARK(queriesOfTheCross)->Unit(benchmark::kMillisecond)->Iterations(10);

void mapTexturesOfTheStandardPages(benchmark::State& state) {
  constexpr int pageCount = 8;
  constexpr irr::u32 tileSide = 2048;
  const ProgramHome home;
  createStandardConfig(buildFolder() + "media/defaults/").save(home / "data/config.ini");
  const auto device = createWindowDevice(1280, 720);
  Context context(device.get(), (home / "velmora").c_str());
  FrameLoop loop(context);
  for (auto _ : state)
    for (int page = 0; page < pageCount; ++page) {
      loop.runFrame();
      context.getPanelManager().nextPage();
    }
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  int tiles = 0;
  for (irr::u32 i = 0; i < driver->getTextureCount(); ++i) {
    const irr::video::ITexture* texture = driver->getTextureByIndex(i);
    // Adds 1 for each render target at least 2048 wide, which leaves out ordinary images and
    // smaller targets.
    tiles += texture->isRenderTarget() && texture->getSize().Width >= tileSide;
  }
  state.counters["tiles"] = tiles;
  // Zero also fails: it would mean that no page drew a map into such a texture.
  if (tiles != 1) state.SkipWithError("the pages don't share one texture");
}
BENCHMARK(mapTexturesOfTheStandardPages)->Unit(benchmark::kMillisecond)->Iterations(1);

// The values are the benchmark's arguments. DenseRange runs from the first to the last, so a new
// kind of work belongs between them.
enum Work { NORTH_UP, TRACK_UP, PANNING };

void mapWithTerrainAndTraffic(benchmark::State& state) {
  Page page;
  page.fill(2000);
  page.addTraffic(50);
  if (state.range(0) == TRACK_UP) tap(page.device.get(), 30, 650);
  page.drawFrame();
  const unsigned textures = page.device->getVideoDriver()->getTextureCount();
  page.addPracticeTerrain();
  // Frames must go on while waiting, until at least two textures have been added to the baseline.
  // Otherwise the first measured frames might lack the terrain.
  waitUntil([&] {
    page.drawFrame();
    return page.device->getVideoDriver()->getTextureCount() >= textures + 2;
  });
  if (state.range(0) == PANNING) page.finger.press(300, 300);

  double shortest = 1;
  int frame = 0;
  const std::clock_t begin = std::clock();
  for (auto _ : state) {
    ++frame;
    page.fly({frame * 1e-5, 0}, frame, 700);
    // The first move jumps from 300 to 331, and each later one adds a pixel, so the finger moves
    // in each measured frame.
    if (state.range(0) == PANNING) page.finger.move(330 + frame, 300);
    const double seconds = page.getShortestFrame(1);
    // With manual time only the drawing is reported, not the flying and the finger's move before
    // it.
    state.SetIterationTime(seconds);
    shortest = std::min(shortest, seconds);
  }
  state.counters["shortestMs"] = shortest * 1000;
  // The processor time covers the whole loop and all threads, divided by the frames and cut to
  // whole milliseconds.
  const int allCoresMs = 1000.0 * (std::clock() - begin) / CLOCKS_PER_SEC / frame;
  state.counters["allCoresMs"] = allCoresMs;
  const std::string complaint =
      "the frame takes too long: " + std::to_string(allCoresMs) + " ms on all cores together";
  if (shortest > 0.036) state.SkipWithError(complaint.c_str());
}
BENCHMARK(mapWithTerrainAndTraffic)
    ->DenseRange(NORTH_UP, PANNING)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(100);

void memoryOverAThousandDrawings(benchmark::State& state) {
  Page page(createWindowWithoutRenderThreads());
  page.fill(100);
  const auto redraw = [&] {
    page.maps[0]->OnChartStyleChanged();
    page.drawFrame();
    // Without this the list of drawn elements would itself grow and be taken for a leak.
    page.squares->drawn.clear();
  };
  // Memory that is taken once and then kept should be in use before the baseline.
  for (int i = 0; i < 50; ++i) redraw();
  const double before = residentMegabytesInUse();
  for (auto _ : state) redraw();
  const double grown = state.counters["grownMB"] = residentMegabytesInUse() - before;
  if (grown > 2) state.SkipWithError(("memory grows by " + std::to_string(grown) + " MB").c_str());
}
BENCHMARK(memoryOverAThousandDrawings)->Unit(benchmark::kMillisecond)->Iterations(1000);

}  // namespace
