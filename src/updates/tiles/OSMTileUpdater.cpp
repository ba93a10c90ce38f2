/*
 * Compares the stored tiles with the lists on the worker thread, deletes what is unlisted, fetches
 * what is missing in batches and then clears the flag. The caller's thread and the worker share
 * `progress`, which is read and written under its lock. A run that is stopped or whose download
 * fails leaves the flag set, so the next one compares afresh and fetches just what is still
 * missing.
 */
#include "updates/tiles/OSMTileUpdater.h"

#include <cstdio>

#include "core/files/Files.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "net/http/HttpClient.h"
#include "updates/tiles/TileFiles.h"

OSMTileUpdater::OSMTileUpdater(const std::string& tileFolder, const std::string& imageFolder,
                               const std::string& baseUrl, std::chrono::seconds patience)
    : tileFolder(appendMissingSeparator(tileFolder)),
      imageFolder(appendMissingSeparator(imageFolder)),
      baseUrl(appendMissingSeparator(baseUrl)),
      patience(patience) {
  // A missing folder would count as unreadable in `compareTiles` and end the run with READ_FAILED.
  makePath(imageFolder);
  makePath(tileFolder);
}

bool OSMTileUpdater::isDirty() const { return IniFile(getFlagPath()).get("", "dirty") == "1"; }

void OSMTileUpdater::startIfDirty() {
  if (getProgress().isRunning() || !isDirty()) return;
  // Set before the worker starts: `isRunning` holds at once, and this can't overwrite a state that
  // the worker has already set.
  setProgress({COLLECTING});
  if (!worker.start([this](const std::stop_token& stop) { setProgress({run(stop)}); }))
    setProgress({DOWNLOAD_FAILED});
}

OSMTileUpdater::Progress OSMTileUpdater::getProgress() const {
  const std::lock_guard locked(progressLock);
  return progress;
}

void OSMTileUpdater::setProgress(const Progress& newProgress) {
  const std::lock_guard locked(progressLock);
  if (newProgress.state != progress.state) std::printf("update progress: state: %d\n", newProgress.state);
  progress = newProgress;
}

// ---- on the worker ----

OSMTileUpdater::State OSMTileUpdater::run(const std::stop_token& stop) {
  // A failure here comes before anything is deleted, since the tiles of an unread list would look
  // unlisted.
  const std::optional<TileChanges> changes = compareTiles(tileFolder, imageFolder);
  if (!changes) return READ_FAILED;
  setProgress({DELETING});
  deleteTiles(changes->unlisted, stop);
  const State end = downloadTiles(changes->missing, stop);
  // Asked before `end` is looked at, because a stopped download has usually fetched too little and
  // would be shown as failed.
  if (stop.stop_requested()) return IDLE;
  if (end != IDLE) return end;

  IniFile flag(getFlagPath());
  flag.set("", "dirty", "0");
  return flag.save(getFlagPath()) ? IDLE : WRITE_FAILED;
}

void OSMTileUpdater::deleteTiles(std::span<const OSMTileIndex> tiles, const std::stop_token& stop) const {
  for (const OSMTileIndex& tile : tiles) {
    if (stop.stop_requested()) return;
    const std::string path = tileFolder + tile.getFileName();
    std::printf("Deleting: %s\n", path.c_str());
    if (const int result = std::remove(path.c_str()))
      std::fprintf(stderr, "ERROR: Unable to remove file: %s result: %d\n", path.c_str(), result);
  }
}

// A reply that is no tile makes the run fail, but doesn't end it: the other tiles are still fetched.
OSMTileUpdater::State OSMTileUpdater::downloadTiles(std::span<const OSMTileIndex> tiles,
                                                    const std::stop_token& stop) {
  constexpr std::size_t batchSize = 20;
  HttpClient client(patience);
  Progress current{DOWNLOADING, tiles.size()};
  for (std::size_t first = 0; first < tiles.size() && !stop.stop_requested(); first += batchSize) {
    setProgress(current);
    const State next =
        downloadBatch(client, tiles.subspan(first, std::min(batchSize, tiles.size() - first)), current, stop);
    if (next != DOWNLOADING) return next;
  }
  return current.done == current.total ? IDLE : DOWNLOAD_FAILED;
}

OSMTileUpdater::State OSMTileUpdater::downloadBatch(HttpClient& client, std::span<const OSMTileIndex> tiles,
                                                    Progress& current, const std::stop_token& stop) const {
  std::vector<HttpRequest> requests;
  for (const OSMTileIndex& tile : tiles) {
    std::printf("start downloading: %s\n", tile.getFileName().c_str());  // the address holds a secret
    requests.push_back({baseUrl + tile.getFileName()});
  }
  // The loop below pairs replies with tiles by index, so it needs one reply for each request, in
  // the same order, after a stop too.
  const std::vector<HttpReply> replies = client.fetch(requests, stop);
  State next = DOWNLOADING;
  for (std::size_t i = 0; i < tiles.size(); ++i) {
    if (!replies[i].failure.empty()) next = DOWNLOAD_FAILED;
    // A reply without a failure may still be no tile, such as a 404 page. It isn't counted: of 45
    // tiles in batches of 20, 20 and 5, `done` ends at 44, which `downloadTiles` turns into
    // DOWNLOAD_FAILED.
    if (!isTile(replies[i])) continue;
    if (!storeTile(tileFolder, tiles[i], replies[i].body)) return WRITE_FAILED;
    ++current.done;
  }
  return next;
}
