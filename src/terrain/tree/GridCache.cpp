/*
 * Looks up a node's grid in the cache, then on disk, and remembers failures so that a bad file
 * costs one attempt.
 */
#include "terrain/tree/GridCache.h"

#include <algorithm>

#include "terrain/tree/TileFile.h"

GridCache::GridCache(std::string folder, int capacity)
    : folder(std::move(folder)), leastCapacity(std::max(capacity * 45 / 100, 1)), grids(capacity) {}

const HeightGrid* GridCache::getGrid(const TerrainNode& node) {
  if (lastId != node.getId()) {
    lastId = node.getId();
    lastGrid = findOrLoad(node);
  }
  return lastGrid;
}

const HeightGrid* GridCache::findOrLoad(const TerrainNode& node) {
  if (unloadable.contains(node.getId())) return nullptr;
  // This isn't noted as unloadable, so the node can be tried once the levels are finished.
  if (node.getLevel() != TerrainNode::leafLevel && !getKnownGround().areLevelsFinished()) return nullptr;
  if (const HeightGrid* cached = grids.get(node.getId())) return cached;
  if (auto loaded = loadGrid(folder, node)) return grids.addElement(node.getId(), std::move(loaded));
  unloadable.insert(node.getId());
  if (getKnownGround().forgetTile(node)) unreadableTiles.push_back(node);
  return nullptr;
}

void GridCache::clear() {
  ground.reset();
  grids.clear();
  unloadable.clear();
  // The remembered pointer leads into the cache that was just emptied.
  lastId.reset();
}

void GridCache::shrink() {
  grids.clear();
  // A capacity of 100 goes to 90, then 81, and stops at 45.
  grids.setCapacity(std::max(grids.getCapacity() * 9 / 10, leastCapacity));
  lastId.reset();
}
