#pragma once

#include <atomic>
#include <chrono>
#include <string>
#include <vector>

#include "chart/tiles/OSMTileIndex.h"
#include "core/threads/StoppableThread.h"

class HttpClient;

// Fetches the detailed map tiles of a rectangle, of all zoom levels up to a highest one, from any of several
// servers: one tile after the other, on a thread of its own. Tiles that are stored already stay as they are.
class OSMTileDownloader {
 public:
  enum State { IDLE, RUNNING, FAILED };
  struct Area {
    ChartPosition northWest, southEast;
    int highestZoom;
  };

  // After a transfer has failed, the downloader rests for `pause`.
  OSMTileDownloader(const std::string& tileFolder, std::vector<std::string> servers,
                    std::chrono::milliseconds pause = std::chrono::seconds(30));

  static std::uint64_t estimateSpace(const Area& area, std::uint64_t bytesPerTile);

  // Starts a run. One that is going on is stopped first.
  void start(const Area& area);
  // The run has ended when this returns; it waits neither for a server nor for a pause.
  void stop() { worker.stop(); }
  State getState() const { return state; }
  double getProgress() const { return progress; }  // 0 to 1

 private:
  using Servers = std::vector<std::string>;

  bool run(const Area& area, const std::stop_token& stop);
  bool download(const OSMTileIndex& tile, HttpClient& client, Servers& willing,
                const std::stop_token& stop) const;

  const std::string tileFolder;
  const Servers servers;
  const std::chrono::milliseconds pause;
  std::atomic<State> state = IDLE;
  std::atomic<double> progress = 0;
  StoppableThread worker;
};
