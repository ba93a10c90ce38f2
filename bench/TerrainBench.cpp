#include <benchmark/benchmark.h>

#include "Growth.h"
#include "support/Terrain.h"
#include "terrain/TerrainManager.h"
#include "terrain/TerrainSurvey.h"
#include "terrain/levels/DirtyFlag.h"
#include "terrain/meshes/NearMesh.h"
#include "terrain/meshes/WideMesh.h"
#include "terrain/tree/TileFile.h"

namespace {

// The practice region with its levels.
struct Region {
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
  writeTerrainTile(folder, 27787, [](int row, int column) {
    return int(900 + 500 * std::sin(row * 0.011) * std::sin(column * 0.017)) + row * column % 7;
  });
  double rebuild = 1e9, writing = 0;
  for (auto _ : state) {
    setTerrainDirty(folder / "", true);
    rebuild = std::min(rebuild, secondsOf([&] { TerrainManager(host, folder.path(), true); }));
  }
  for (const MMTerrainNode& node : listTiles(folder / "")) {
    const auto grid = loadCorrespondingData(folder / "", node);
    if (node.getChildrenCount() != 0)
      writing += secondsOf([&] { saveCorrespondingData(folder / "", node, *grid); });
  }
  state.counters["byWriting"] = rebuild / writing;
  if (rebuild > 10 * writing) state.SkipWithError("the rebuild does far more than write its levels");
}
BENCHMARK(terrainRebuildOfOneTile)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(2);

// With its tree and its thread.
void terrainStart(benchmark::State& state) {
  Region region;
  for (auto _ : state) TerrainManager(region.host, region.folder.path(), true);
}
BENCHMARK(terrainStart)->Unit(benchmark::kMicrosecond)->Iterations(100);

void terrainImageOfFourTimesThePixels(benchmark::State& state) {
  Region region;
  const auto fill = [&](int scale) {
    TerrainImage image;
    image.northWest = {-0.2, 0.2};
    image.southEast = {0.2, -0.2};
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
    plan.centre.latitude += 0.0027;
  };
  build();
  const std::size_t readBefore = region.heights.getCache().getFileReadCount();
  for (auto _ : state) build();
  state.counters["grids"] = double(region.heights.getCache().size());
  if (region.heights.getCache().getFileReadCount() != readBefore)
    state.SkipWithError("a short move reads files");
}
BENCHMARK(terrainMeshesAfter300Metres)->Unit(benchmark::kMillisecond)->Iterations(3);

}  // namespace
