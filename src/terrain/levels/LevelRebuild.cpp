#include "terrain/levels/LevelRebuild.h"

#include <algorithm>
#include <filesystem>
#include <iterator>
#include <span>

#include "core/Logger.h"
#include "core/files/Files.h"
#include "terrain/levels/IProgressScreen.h"
#include "terrain/levels/ParallelPass.h"
#include "terrain/levels/TerrainIndex.h"
#include "terrain/tree/TileFile.h"

static std::wstring tellOfLoad(int threads) {
  return L" This will take some time.\nYour CPU is occupied by the calculation (Threads: " +
         std::to_wstring(threads) + L") and may become hot.\nThis is normal and modern CPUs ";
}

static std::wstring captionOfLevels(int threads) {
  return L"Calculating terrain levels." + tellOfLoad(threads) +
         L"also have the ability to regulate their frequency depending on the temperature.";
}

static std::wstring captionOfEdges(int threads) {
  return L"Synchronizing terrain data." + tellOfLoad(threads) +
         L"can regulate their frequency depending on the temperature.";
}

static std::wstring captionOfSeam(int) { return L"Finalizing terrain data..."; }

// A small machine gets more threads than it has cores, as a job also waits for the disk.
static int countThreads(std::uint64_t systemMemory, int cpuCoreCount) {
  constexpr double usableShare = 0.7, bytesOfProgram = 325e6, bytesOfJob = 15e6;  // five grids
  const int cpuMaxThreads = std::max(cpuCoreCount, std::min(2 * cpuCoreCount, 8));
  const double fitting = (usableShare * double(systemMemory) - bytesOfProgram) / bytesOfJob;
  const int threads = int(std::max(std::min(fitting, double(cpuMaxThreads)), 1.0));
  writeLog("cpuMaxThreads: " + std::to_string(cpuMaxThreads) + " maxThreadCount: " + std::to_string(threads) +
           "\nsystemMemory: " + std::to_string(systemMemory) +
           " cpuCoreCount: " + std::to_string(cpuCoreCount) + "\n");
  return threads;
}

// A file from an earlier time would go on showing ground whose tiles are gone.
static bool removeOutdated(const std::string& folder, const TerrainNode& node) {
  std::error_code error;
  std::filesystem::remove(getTilePath(folder, node), error);
  return !error;
}

// The grid of the whole world begins beyond the pole, where nobody looks. So its first sample tells which
// program has finished the levels: earlier ones left 0 or a void there, and a run that is cut off a void.
static constexpr std::int16_t currentLevels = 2;

bool areLevelsOutdated(const std::string& folder) {
  const std::unique_ptr<HeightGrid> world = loadGrid(folder, TerrainNode());
  return world && world->at(0, 0) != currentLevels;
}

LevelRebuild::LevelRebuild(std::string folder, IProgressScreen& screen, std::uint64_t systemMemory,
                           int cpuCoreCount)
    : folder(folder),
      screen(screen),
      maxThreadCount(countThreads(systemMemory, cpuCoreCount)),
      source([folder](const TerrainNode& node) { return loadGrid(folder, node); }) {}

LevelRebuild::Outcome LevelRebuild::run() {
  screen.showState(L"Calculating terrain levels...");
  findNodes();
  const bool hasLevels = recalculateMipMapLevels();
  writeIndex();
  if (hasLevels && mendEdges(innerNodes, synchronizeWithNeighbours, captionOfEdges) &&
      mendEdges(seamNodes, synchronizeAtLongitude0, captionOfSeam) && markAsCurrent())
    return FINISHED;
  return isCancelled ? CANCELLED : FAILED;
}

// Finds the nodes above any tile, and also those that have a file from an earlier time.
void LevelRebuild::findNodes() {
  std::set<TerrainNode> found;
  for (TerrainNode node : listTiles(folder)) {
    if (node.getLevel() == TerrainNode::leafLevel) node = node.getParent();
    while (found.insert(node).second) node = node.getParent();
  }
  innerNodes.assign(found.begin(), found.end());
  std::ranges::stable_sort(innerNodes, std::greater(), &TerrainNode::getLevel);
  std::ranges::copy_if(innerNodes, std::back_inserter(seamNodes), containsLongitude360);
}

bool LevelRebuild::recalculateMipMapLevels() {
  const auto job = [this](const TerrainNode& node) { return recalculate(node); };
  for (int level = TerrainNode::leafLevel - 1; level >= 0; --level) {
    const auto nodes = std::ranges::equal_range(innerNodes, level, std::greater(), &TerrainNode::getLevel);
    if (!runPass({nodes.begin(), nodes.end()}, job, captionOfLevels)) return false;
  }
  return true;
}

bool LevelRebuild::recalculate(const TerrainNode& node) {
  const std::unique_ptr<HeightGrid> grid =
      averageChildren(node, [this](const TerrainNode& child) { return loadChild(child); });
  return grid ? saveGrid(folder, node, *grid) : removeOutdated(folder, node);
}

std::unique_ptr<HeightGrid> LevelRebuild::loadChild(const TerrainNode& node) {
  std::unique_ptr<HeightGrid> grid = source(node);
  if (!grid && node.getLevel() == TerrainNode::leafLevel && fileExists(getTilePath(folder, node))) {
    const std::lock_guard lock(mutex);
    unreadableTiles.push_back(node);
  }
  return grid;
}

void LevelRebuild::writeIndex() const {
  TerrainIndex index;
  for (const TerrainNode& node : std::span(innerNodes).first(finishedJobs))
    if (fileExists(getTilePath(folder, node))) index.ids.push_back(node.getId());
  writeTerrainIndex(folder + "common.ti", index);
}

// The jobs need no locks: each reads only such samples of other nodes as the step doesn't change, and a file
// is replaced in one step.
bool LevelRebuild::mendEdges(const Nodes& nodes, EdgeStep step, Caption caption) {
  const auto job = [&](const TerrainNode& node) {
    const std::unique_ptr<HeightGrid> stored = source(node);
    if (!stored) return true;
    HeightGrid mended = *stored;
    step(node, mended, source);
    return mended.samples == stored->samples || saveGrid(folder, node, mended);
  };
  return runPass(nodes, job, caption);
}

bool LevelRebuild::markAsCurrent() const {
  const std::unique_ptr<HeightGrid> world = source(TerrainNode());
  if (!world) return true;
  world->at(0, 0) = currentLevels;
  return saveGrid(folder, TerrainNode(), *world);
}

bool LevelRebuild::runPass(const Nodes& nodes, const std::function<bool(const TerrainNode&)>& job,
                           Caption caption) {
  if (nodes.empty()) return true;
  const double allJobs = double(2 * innerNodes.size() + seamNodes.size());
  const auto watch = [&](std::size_t finished, int threads) {
    isCancelled = screen.renderAll(caption(threads), double(finishedJobs + finished) / allJobs);
    return !isCancelled;
  };
  const auto numberedJob = [&](std::size_t index) { return job(nodes[index]); };
  if (!runParallelPass(nodes.size(), maxThreadCount, numberedJob, watch)) return false;
  finishedJobs += nodes.size();
  return true;
}
