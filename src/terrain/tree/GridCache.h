#pragma once

#include <optional>
#include <string>
#include <unordered_set>
#include <utility>
#include <vector>

#include "core/LRUCache.h"
#include "terrain/tree/HeightGrid.h"
#include "terrain/tree/KnownGround.h"
#include "terrain/tree/TerrainNode.h"

// The grids that were used last, and the knowledge which nodes have none. For one thread at a time.
class GridCache {
 public:
  GridCache(std::string folder, int capacity);

  // The pointer is valid until the next call. Null for a missing or damaged file, which isn't tried again
  // before `clear`, and for a coarser level while the coarser levels aren't finished. A tile that can't be
  // read is no known ground any more.
  const HeightGrid* getGrid(const TerrainNode& node);
  KnownGround& getKnownGround() { return ground ? *ground : ground.emplace(folder); }
  // The tiles that couldn't be read since the last call.
  std::vector<TerrainNode> takeUnreadableTiles() { return std::exchange(unreadableTiles, {}); }
  void clear();
  // Drops all grids, and keeps a tenth fewer from now on, down to 45 % of the first capacity.
  void shrink();

  std::size_t size() const { return grids.size(); }
  std::size_t getCapacity() const { return grids.getCapacity(); }
  std::size_t getFileReadCount() const { return grids.getMissCount(); }

 private:
  const HeightGrid* findOrLoad(const TerrainNode& node);

  std::string folder;
  std::size_t leastCapacity;
  LRUCache<int, HeightGrid> grids;
  std::unordered_set<int> unloadable;
  std::vector<TerrainNode> unreadableTiles;
  std::optional<KnownGround> ground;  // read when it is first asked for
  // The result of the last lookup, because thousands in a row are for one node.
  std::optional<int> lastId;
  const HeightGrid* lastGrid = nullptr;
};
