/*
 * Measures the terrain from its files to the screen: rebuilding levels, starting, filling images,
 * building meshes, and drawing dials while the terrain works behind them. The last benchmark cuts
 * the search for airspaces along a route into slices of time. Most limits are relative, such as
 * the time for writing the same grids or for opening a window. The benchmarks that need finished
 * terrain share a struct that copies the practice region into a temporary folder and runs a
 * terrain manager on it once.
 */
#include <benchmark/benchmark.h>

#include <numbers>

#include "Growth.h"
#include "app/StandardConfig.h"
#include "chart/elements/AirspaceElement.h"
#include "core/ini/IniFile.h"
#include "panels/PanelManager.h"
#include "procedures/profile/SideProfile.h"
#include "sensors/data/Attitude_Data.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"
#include "support/Paths.h"
#include "support/Terrain.h"
#include "support/TestChart.h"
#include "terrain/TerrainManager.h"
#include "terrain/TerrainSurvey.h"
#include "terrain/levels/DirtyFlag.h"
#include "terrain/meshes/NearMesh.h"
#include "terrain/meshes/WideMesh.h"
#include "terrain/tree/TileFile.h"

namespace {

// The practice region with its levels.
struct Region {
  // The members exist before this body runs, so the heights are created before the tiles are in
  // the folder. The manager is a temporary and is gone again at the end of its statement.
  Region() {
    copyPracticeTerrain(folder.path());
    TerrainManager(host, folder.path(), true);
  }
  TempFolder folder;
  ITerrainHost host;
  TerrainHeights heights{folder / "", TerrainManager::standardCacheSize};
};

void terrainRebuildOfOneTile(benchmark::State& state) {
  const TempFolder folder;
  ITerrainHost host;
  // The waves lie between 400 and 1400, and the remainder adds 0 to 6, so that neighbouring
  // heights differ irregularly.
  writeTerrainTile(folder, 27787, [](int row, int column) {
    return int(900 + 500 * std::sin(row * 0.011) * std::sin(column * 0.017)) + row * column % 7;
  });
  double rebuild = 1e9, writing = 0;
  for (auto _ : state) {
    setTerrainDirty(folder / "", true);
    // The temporary manager is built and destroyed within the measured time, so the work of both
    // counts.
    rebuild = std::min(rebuild, secondsOf([&] { TerrainManager(host, folder.path(), true); }));
  }
  for (const TerrainNode& node : listTiles(folder / "")) {
    const auto grid = loadGrid(folder / "", node);
    // Tiles without children are left out, which leaves the coarser levels. Loading stays outside
    // the clock.
    if (node.getChildCount() != 0) writing += secondsOf([&] { saveGrid(folder / "", node, *grid); });
  }
  state.counters["byWriting"] = rebuild / writing;
  if (rebuild > 10 * writing) state.SkipWithError("the rebuild does far more than write its levels");
}
BENCHMARK(terrainRebuildOfOneTile)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(2);

// Measures the start of the terrain with its tree and its thread. The program can't start faster than its
// window opens.
void terrainStart(benchmark::State& state) {
  static_assert(sizeof(TerrainNode) <= 250);
  Region region;
  double start = 1e9;
  for (auto _ : state)
    start = std::min(start, secondsOf([&] { TerrainManager(region.host, region.folder.path(), true); }));
  // The window is opened once as the yardstick: if it takes 200 ms, the terrain may take 50.
  if (start > secondsOf([] { createWindowDevice(1280, 720); }) / 4)
    state.SkipWithError("the terrain holds up the start");
}
BENCHMARK(terrainStart)->Unit(benchmark::kMicrosecond)->Iterations(100);

void terrainImageOfFourTimesThePixels(benchmark::State& state) {
  Region region;
  const auto fill = [&](int scale) {
    TerrainImage image;
    image.northWest = {-0.2, 0.2};
    image.southEast = {0.2, -0.2};
    // Double the side gives four times the pixels, which may take five times as long.
    image.width = image.height = scale == 1 ? 512 : 1024;
    fillTerrainImage(image, region.heights);
  };
  measureGrowth(state, 5, fill, 4);
}
BENCHMARK(terrainImageOfFourTimesThePixels)->Unit(benchmark::kMillisecond)->Iterations(5);

void terrainMeshesAfter300Metres(benchmark::State& state) {
  Region region;
  TerrainMesh near, wide;
  MeshPlan plan{{0.13, 0.15}, {}, {.isDetailed = true}};
  const auto build = [&] {
    buildNearMesh(near, plan, region.heights);
    buildWideMesh(wide, plan, region.heights);
    // 0.0027 degrees of latitude are about 300 metres. The centre moves after each build, so every
    // build has a new place.
    plan.centre.latitude += 0.0027;
  };
  // Reads the files that the first place needs. The count is taken after it, so that only reads
  // caused by the moves are seen.
  build();
  const std::size_t readBefore = region.heights.getCache().getFileReadCount();
  for (auto _ : state) build();
  if (region.heights.getCache().size() > TerrainManager::standardCacheSize)
    state.SkipWithError("the cache holds too many grids");
  state.counters["grids"] = double(region.heights.getCache().size());
  if (region.heights.getCache().getFileReadCount() != readBefore)
    state.SkipWithError("a short move reads files");
}
BENCHMARK(terrainMeshesAfter300Metres)->Unit(benchmark::kMillisecond)->Iterations(3);

// Requests the next image as soon as it has received one.
class ImageRequester : public ITerrainImageReceiver {
 public:
  ImageRequester(TerrainManager& terrain, irr::video::IVideoDriver& driver)
      : terrain(terrain), image(engine::adopt(driver.createImage(irr::video::ECF_A8R8G8B8, {2048, 2048}))) {
    ask();
  }
  // Runs before the image is released, so that no request is left that would draw into it.
  ~ImageRequester() override { terrain.cancelTerrainImages(this); }
  void OnTerrainImageResult(const ChartPosition&, const ChartPosition&, irr::video::IImage*, bool, float,
                            float, float) override {
    ++answers;
    ask();
  }
  int answers = 0;

 private:
  void ask() { terrain.requestTerrainImage(this, {-0.4, 0.4}, {0.4, -0.4}, image.get()); }

  TerrainManager& terrain;
  engine::Ref<irr::video::IImage> image;
};

// Measures the standard page of dials. The slowest frames count, except for a few that a busy machine may
// delay.
void dialsWhileTheTerrainWorks(benchmark::State& state) {
  FlyingApp app(createWindowDevice(1280, 720), "FactoryIndex = 12", FlyingApp::WITH_TERRAIN);
  IniFile config = createStandardConfig(buildFolder() + "media/defaults/");
  app->getPanelManager().loadPanelSettingsFromIni(&config, nullptr, false);
  for (int page = 0; page < 4; ++page) app->getPanelManager().nextPage();
  TerrainManager& terrain = *app->getTerrainManager();
  // Declared after the app and therefore destroyed before it, while the terrain that it cancels
  // its requests with still exists.
  ImageRequester images(terrain, *app.device->getVideoDriver());
  std::vector<double> frames;
  int meshes = 0;
  for (auto _ : state)
    for (const double begin = getSecs(); getSecs() - begin < 10;) {
      // The variable grows by one per second, from 0 to 10 in an iteration. A frame after which
      // the mesh has another centre counts as an exchange.
      const double km = getSecs() - begin, centreBefore = terrain.getActiveMesh().centre.latitude;
      app.fly(FlyingApp::at(15, 10 + km), 1500 + 10 * km, 100 + km);
      app.sensor->put(Attitude_Data(createRollMatrix(std::sin(km))));
      frames.push_back(secondsOf([&] { app.runFrame(); }));
      meshes += terrain.getActiveMesh().centre.latitude != centreBefore;
    }
  std::ranges::sort(frames);
  // Of 1000 frames this takes index 990 and so ignores the nine slowest.
  const double slow = frames[frames.size() * 99 / 100];
  state.counters["slowMs"] = 1000 * slow;
  state.counters["meshes"] = meshes;
  state.counters["images"] = images.answers;
  // Quick frames prove nothing unless meshes and images were really made meanwhile.
  if (meshes < 2 || images.answers < 2) state.SkipWithError("the terrain had nothing to do");
  if (slow > 0.036) state.SkipWithError("frames wait for the terrain");
}
BENCHMARK(dialsWhileTheTerrainWorks)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

// An airspace that contains the whole route, so that each takes the same long time.
void airspaceSlice(benchmark::State& state) {
  constexpr double budgetSeconds = 0.02;
  constexpr int corners = 500, samples = 1024;
  AirspaceElement airspace;
  airspace.Class = "D";
  for (int corner = 0; corner < corners; ++corner) {
    // The radius alternates between 0.4 and 0.399 round the point 0.5, 0.5. The route runs from
    // 0.3 to almost 0.7 through that point and so stays inside.
    const double angle = 2 * std::numbers::pi * corner / corners, radius = 0.4 - corner % 2 * 0.001;
    airspace.vertices.push_back({0.5 + radius * std::cos(angle), 0.5 + radius * std::sin(angle)});
  }
  airspace.recalculateBoundingBox();
  // The chart gets a thousand pointers to the same airspace, which is declared first and so
  // outlives it.
  TestChart chart(std::vector<const IChartElement*>(1000, &airspace));
  SideProfile call(samples, 1, 44000);
  for (int i = 0; i < samples; ++i) call.positions[i] = {0.3 + 0.4 * i / samples, 0.5};
  call.startAirspaceSearch(*chart);

  const auto timeSlice = [&](double budget) {
    return secondsOf([&] {
      call.continueAirspaceSearch(
          *chart, [](const auto&) { return false; }, budget);
    });
  };
  std::vector<double> singles, slices;
  for (auto _ : state) {
    // Without a budget the slice serves as the time of a single airspace. Both kinds of slices
    // continue the same search.
    singles.push_back(timeSlice(0));
    slices.push_back(timeSlice(budgetSeconds));
  }
  std::ranges::sort(singles);
  std::ranges::sort(slices);
  // The medians of nine are at index 4. A slice of 21 ms overruns its 20 ms by 1 ms, which is
  // allowed if one airspace takes at least that long.
  const double one = singles[singles.size() / 2], overrun = slices[slices.size() / 2] - budgetSeconds;
  state.counters["oneAirspaceMs"] = 1000 * one;
  state.counters["overrunMs"] = 1000 * overrun;
  // Slices after the end of the search would have nothing to do and would spoil the medians.
  if (call.isAirspaceSearchFinished()) state.SkipWithError("too few airspaces to fill the slices");
  if (overrun > one) state.SkipWithError("a slice goes on after its time");
}
BENCHMARK(airspaceSlice)->Unit(benchmark::kMillisecond)->Iterations(9);

}  // namespace
