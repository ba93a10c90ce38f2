#include <filesystem>

#include "Growth.h"
#include "support/TempFolder.h"
#include "updates/tiles/TileFiles.h"

namespace {

// Half of the stored tiles are listed, and as many others.
void fill(const TempFolder& images, unsigned count) {
  constexpr unsigned perColumn = 100;
  const auto getName = [](unsigned i) {
    return OSMTileIndex{i / perColumn, i % perColumn, 11}.getFileName();
  };
  std::string list;
  for (unsigned i = 0; i < count; ++i) {
    const std::filesystem::path stored = images / "tiles/" + getName(i);
    std::filesystem::create_directories(stored.parent_path());
    writeFile(stored, "");
    list += getName(i + count / 2) + '\n';
  }
  writeFile(images / "all.tl", list);
}

void comparingTiles(benchmark::State& state) {
  const TempFolder few, many;
  fill(few, 4000);
  fill(many, 40000);
  measureGrowth(state, 12, [&](int scale) {
    const TempFolder& images = scale == 1 ? few : many;
    benchmark::DoNotOptimize(compareTiles(images / "tiles/", images / ""));
  });
}
BENCHMARK(comparingTiles)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
