/*
 * Measures the two halves of a tile update: comparing the stored tiles with a list, and fetching
 * the listed ones from a local web server. The comparison is done with 4000 and with 40,000 tiles.
 * The fetch uses a server that answers all tiles but the last, so that a request is still open
 * when the updater is cancelled.
 */
#include <filesystem>

#include "Growth.h"
#include "support/Program.h"
#include "support/TempFolder.h"
#include "support/WebServer.h"
#include "updates/tiles/OSMTileUpdater.h"
#include "updates/tiles/TileFiles.h"

namespace {

// Fills the folder: half of the stored tiles are on the list, and as many others.
void fill(const TempFolder& images, unsigned count) {
  constexpr unsigned perColumn = 100;
  const auto getName = [](unsigned i) {
    // Spreads the tiles over columns of 100: number 250 becomes column 2, row 50.
    return OSMTileIndex{i / perColumn, i % perColumn, 11}.getFileName();
  };
  std::string list;
  for (unsigned i = 0; i < count; ++i) {
    const std::filesystem::path stored = images / "tiles/" + getName(i);
    std::filesystem::create_directories(stored.parent_path());
    writeFile(stored, "");
    // With a count of 4000 the folder holds 0 to 3999 and the list 2000 to 5999.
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

// Measures fetching, and then a cancel while the server doesn't answer for the last tile.
void fetchingTilesAndCancelling(benchmark::State& state) {
  constexpr std::size_t count = 200;
  const TempFolder images;
  std::string list;
  for (unsigned y = 0; y < count; ++y) list += OSMTileIndex{0, y, 9}.getFileName() + '\n';
  writeFile(images / "all.tl", list);
  writeFile(images / "tileInfoDirty.ini", "dirty = 1\n");
  const WebServer server([&](const WebServer::Request& request) {
    const bool isLast = request.path.ends_with(OSMTileIndex{0, count - 1, 9}.getFileName());
    return WebServer::Reply{200, "\x89PNG\r\n\x1A\nIEND\xAE\x42\x60\x82",
                            isLast ? WebServer::Reply::STALLS : WebServer::Reply::WHOLE};
  });
  OSMTileUpdater updater(images / "tiles", images / "", server.getAddress());
  for (auto _ : state) {
    updater.startIfDirty();
    // The stalled request counts as well, since the server has received it. The loop so ends with
    // one answer outstanding.
    if (!waitUntil([&] { return server.getRequests().size() == count; }))
      state.SkipWithError("the tiles aren't asked for");
  }
  const double cancelSeconds = secondsOf([&] { updater.cancel(); });
  state.counters["cancelMs"] = 1000 * cancelSeconds;
  state.counters["connections"] = server.getConnectionCount();
  // 200 tiles over 20 connections means that each must serve ten on average, so a new connection
  // per tile fails here.
  if (server.getConnectionCount() > 20) state.SkipWithError("too many connections");
  if (cancelSeconds > 1) state.SkipWithError("cancelling waits for the server");
}
BENCHMARK(fetchingTilesAndCancelling)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

}  // namespace
