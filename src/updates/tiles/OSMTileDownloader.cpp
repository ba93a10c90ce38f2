/*
 * Lists the detailed tiles of an area and fetches those that aren't stored yet, one by one on a
 * worker thread. `start` ends an earlier run and launches `run`, which calls `download` for each
 * missing tile and gives up at the first that can't be had. Tiles stored until then stay, so a
 * later run carries on from there. The other threads see the run only through the atomic `state`
 * and `progress`.
 */
#include "updates/tiles/OSMTileDownloader.h"

#include <algorithm>
#include <condition_variable>
#include <filesystem>
#include <random>

#include "chart/tiles/TileCover.h"
#include "core/text/Strings.h"
#include "net/http/HttpClient.h"
#include "updates/tiles/TileFiles.h"

namespace {

void runForDetailedTiles(const OSMTileDownloader::Area& area, const TileAction& action) {
  // A tile counts only if it and all its parents are detailed; one parent with other content rules
  // it out.
  const auto actIfDetailed = [&](const OSMTileIndex& tile) {
    bool isDetailed = true;
    runForThisAndParents(
        [&](const OSMTileIndex& each) { isDetailed &= each.getContent() == TileContent::DETAILED; }, tile);
    if (isDetailed) action(tile);
  };
  runForEachTile(actIfDetailed, area.northWest, area.southEast, area.highestZoom);
}

bool isStored(const std::string& path) {
  std::error_code failure;
  // On an error `file_size` returns the largest number, which is above zero, so `failure` must be
  // tested too. An empty file counts as not stored and is fetched again.
  return std::filesystem::file_size(path, failure) > 0 && !failure;
}

bool isRefusal(const HttpReply& reply) {
  constexpr int forbidden = 403, tooManyRequests = 429;
  return reply.status == forbidden || reply.status == tooManyRequests ||
         reply.body.starts_with("Access denied.");
}

void rest(std::chrono::milliseconds time, const std::stop_token& stop) {
  std::mutex unshared;
  std::unique_lock locked(unshared);
  // The predicate is never true, so the wait ends only when the time is up or a stop is requested.
  // The mutex guards nothing; the wait just needs one.
  std::condition_variable_any().wait_for(locked, stop, time, [] { return false; });
}

}  // namespace

OSMTileDownloader::OSMTileDownloader(const std::string& tileFolder, std::vector<std::string> servers,
                                     std::chrono::milliseconds pause)
    : tileFolder(appendMissingSeparator(tileFolder)), servers(std::move(servers)), pause(pause) {}

std::uint64_t OSMTileDownloader::estimateSpace(const Area& area, std::uint64_t bytesPerTile) {
  std::uint64_t bytes = 0;
  // Tiles that are stored already are counted too, so the estimate can exceed what a run will add.
  runForDetailedTiles(area, [&](const OSMTileIndex&) { bytes += bytesPerTile; });
  return bytes;
}

void OSMTileDownloader::start(const Area& area) {
  // The old run writes `state` and `progress` as well, so it must have ended before they are set
  // for the new one.
  stop();
  state = RUNNING;
  progress = 0;
  const auto work = [this, area](const std::stop_token& stop) {
    // A run that was stopped ends as IDLE, not as FAILED.
    state = run(area, stop) || stop.stop_requested() ? IDLE : FAILED;
  };
  if (!worker.start(work)) state = FAILED;
}

// ---- on the worker ----

bool OSMTileDownloader::run(const Area& area, const std::stop_token& stop) {
  std::vector<OSMTileIndex> tiles;
  runForDetailedTiles(area, [&](const OSMTileIndex& tile) { tiles.push_back(tile); });
  // Refusing servers are struck from this copy only, so the next run asks them again.
  Servers willing = servers;
  std::ranges::shuffle(willing, std::minstd_rand(std::random_device()()));
  HttpClient client;
  for (std::size_t i = 0; i < tiles.size(); ++i) {
    if (!isStored(tileFolder + tiles[i].getFileName()) && !download(tiles[i], client, willing, stop))
      return false;
    progress = double(i + 1) / double(tiles.size());
  }
  return true;
}

// The servers take turns. One that refuses isn't asked again.
bool OSMTileDownloader::download(const OSMTileIndex& tile, HttpClient& client, Servers& willing,
                                 const std::stop_token& stop) const {
  constexpr int mostTries = 5;
  for (int tries = 1; tries <= mostTries && !willing.empty() && !stop.stop_requested(); ++tries) {
    // The server whose turn it is moves to the back: A, B, C becomes B, C, A and A is asked. So
    // `pop_back` strikes just the one that refused, and the next is then asked without a rest.
    std::ranges::rotate(willing, willing.begin() + 1);
    const HttpReply reply = client.fetch({appendMissingSeparator(willing.back()) + tile.getFileName()}, stop);
    if (isTile(reply)) return storeTile(tileFolder, tile, reply.body);
    if (isRefusal(reply))
      willing.pop_back();
    else if (tries < mostTries)
      rest(pause, stop);
  }
  return false;
}
