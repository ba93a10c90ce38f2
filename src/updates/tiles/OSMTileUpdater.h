#pragma once

#include <chrono>
#include <mutex>
#include <span>
#include <string>

#include "chart/tiles/OSMTileIndex.h"
#include "core/threads/StoppableThread.h"

class HttpClient;

// Brings the stored map tiles in line with the tile lists, on a thread of its own: deletes tiles that no list
// names and fetches those that are missing. A flag in the image folder says that this is due, until a run has
// done all of it.
class OSMTileUpdater {
 public:
  enum State { COLLECTING, DELETING, DOWNLOADING, IDLE, WRITE_FAILED, DOWNLOAD_FAILED, READ_FAILED };
  struct Progress {
    bool isRunning() const { return state < IDLE; }

    State state = IDLE;
    std::size_t total = 0, done = 0;  // tiles to fetch
  };

  // A tile's address is the base followed by "/zoom/x/y.png". A server that stalls is given up after
  // `patience`.
  OSMTileUpdater(const std::string& tileFolder, const std::string& imageFolder, const std::string& baseUrl,
                 std::chrono::seconds patience = std::chrono::seconds(30));

  bool isDirty() const;
  // Starts a run, if the flag is set and no run is going on.
  void startIfDirty();
  // The run has ended when this returns; it doesn't wait for the server.
  void cancel() { worker.stop(); }
  Progress getProgress() const;

 private:
  State run(const std::stop_token& stop);
  void deleteTiles(std::span<const OSMTileIndex> tiles, const std::stop_token& stop) const;
  State downloadTiles(std::span<const OSMTileIndex> tiles, const std::stop_token& stop);
  State downloadBatch(HttpClient& client, std::span<const OSMTileIndex> tiles, Progress& current,
                      const std::stop_token& stop) const;
  std::string getFlagPath() const { return imageFolder + "tileInfoDirty.ini"; }
  void setProgress(const Progress& newProgress);

  const std::string tileFolder, imageFolder, baseUrl;
  const std::chrono::seconds patience;
  mutable std::mutex progressLock;
  Progress progress;
  StoppableThread worker;
};
