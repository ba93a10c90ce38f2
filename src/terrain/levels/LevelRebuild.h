#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <set>
#include <string>
#include <vector>

#include "terrain/levels/LevelGrids.h"

class IProgressScreen;

// Whether an earlier program has computed the levels in the folder, or a later run was cut off.
bool areLevelsOutdated(const std::string& folder);

// Computes the files of all inner nodes from the tiles in a folder, on threads of its own. The tiles stay as
// they are, and each old level until its new one is written. Nobody else may use the folder meanwhile.
class LevelRebuild {
 public:
  enum Outcome { FINISHED, CANCELLED, FAILED };

  LevelRebuild(std::string folder, IProgressScreen& screen, std::uint64_t systemMemory, int cpuCoreCount);
  Outcome run();
  // The tiles that have counted as missing because they can't be read.
  const std::vector<TerrainNode>& getUnreadableTiles() const { return unreadableTiles; }

 private:
  using Nodes = std::vector<TerrainNode>;
  using Caption = std::wstring (*)(int threads);
  using EdgeStep = void (*)(const TerrainNode&, HeightGrid&, const GridSource&);

  void findNodes();
  bool recalculateMipMapLevels();
  bool recalculate(const TerrainNode& node);
  std::unique_ptr<HeightGrid> loadChild(const TerrainNode& node);
  void writeIndex() const;
  bool mendEdges(const Nodes& nodes, EdgeStep step, Caption caption);
  bool markAsCurrent() const;
  bool runPass(const Nodes& nodes, const std::function<bool(const TerrainNode&)>& job, Caption caption);

  std::string folder;
  IProgressScreen& screen;
  int maxThreadCount;
  GridSource source;

  Nodes innerNodes;  // above any tile, the finest level first
  Nodes seamNodes;   // the inner nodes at 360 degrees east
  std::size_t finishedJobs = 0;
  bool isCancelled = false;

  std::mutex mutex;  // guards the tiles below while the threads run
  std::vector<TerrainNode> unreadableTiles;
};
