#pragma once

#include <cstdint>
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "terrain/levels/LevelGrids.h"

class IRebuildScreen;

// Computes the files of all inner nodes from the tiles in a folder, on threads of its own. The tiles stay as
// they are. Nobody else may use the folder meanwhile.
class LevelRebuild {
 public:
  enum Outcome { FINISHED, CANCELLED, FAILED };

  LevelRebuild(std::string folder, IRebuildScreen& screen, std::uint64_t systemMemory, int cpuCoreCount);
  Outcome run();

 private:
  using Nodes = std::vector<MMTerrainNode>;
  using Caption = std::wstring (*)(int threads);
  using EdgeStep = void (*)(const MMTerrainNode&, MMData&, const GridSource&);

  void findNodes();
  bool recalculateMipMapLevels();
  bool recalculate(const MMTerrainNode& node);
  void writeIndex() const;
  bool mendEdges(const Nodes& nodes, EdgeStep step, Caption caption);
  bool runPass(const Nodes& nodes, const std::function<bool(const MMTerrainNode&)>& job, Caption caption);

  std::string folder;
  IRebuildScreen& screen;
  int maxThreadCount;
  GridSource source;

  Nodes innerNodes;  // above any tile, the finest level first
  Nodes seamNodes;   // the inner nodes at 360 degrees east
  std::size_t finishedJobs = 0;
  bool isCancelled = false;
};
