/*
 * Passes work and results between the application and the worker thread. `Update` first takes over
 * what the worker has finished, then drops what no longer holds, and last hands out the aircraft's
 * situation with the new requests. Elevation and active meshes are members that the worker doesn't
 * touch, so reading them needs no lock. Rebuilding the coarser levels is different: it keeps the
 * calling thread busy while the worker is paused.
 */
#include "terrain/TerrainManager.h"

#include <algorithm>
#include <iterator>

#include "core/Logger.h"
#include "core/Machine.h"
#include "terrain/ITerrainHost.h"
#include "terrain/TerrainWorker.h"
#include "terrain/levels/DirtyFlag.h"
#include "terrain/levels/LevelRebuild.h"

TerrainManager::TerrainManager(ITerrainHost& host, std::string folder, bool checkAtStart, int cacheSize)
    : host(host),
      terrainPath(folder.ends_with('/') ? folder : folder + '/'),
      dirtyCheckDone(!checkAtStart),
      worker(std::make_unique<TerrainWorker>(terrainPath, cacheSize)) {
  calculateSuitableGridSizeForUnit();
  // Needs the worker, so it can't come before the initialisers. The host is already called here
  // and must be ready by then.
  rebuildLevelsIfDirty(false);
}

// After this body the worker is the first member to go, being declared last, and its destructor
// joins the thread.
TerrainManager::~TerrainManager() {
  host.OnTerrainMeshDelete();
  host.OnWideTerrainMeshDelete();
  nearMesh.removeHardwareBuffer(host.getVideoDriver());
  wideMesh.removeHardwareBuffer(host.getVideoDriver());
}

void TerrainManager::Update(std::uint64_t nowMilliseconds) {
  constexpr std::uint64_t periodMilliseconds = 500;
  // The first call acts at once. If the clock jumps back, the unsigned difference becomes huge and
  // the call acts too.
  if (lastUpdate && nowMilliseconds - *lastUpdate < periodMilliseconds) return;
  lastUpdate = nowMilliseconds;
  takeResults(nowMilliseconds);
  forgetWhatIsStale(nowMilliseconds);
  handOutWork();
}

void TerrainManager::hurryImages() {
  // What comes back was finished earlier; the images handed over here follow with a later call or
  // `Update`.
  for (const Job<TerrainImage>& image : worker->exchangeImages(images.handOut())) images.deliver(image);
}

void TerrainManager::takeResults(std::uint64_t nowMilliseconds) {
  TerrainWorker::Results results = worker->takeResults();
  // Tells a pass that found no data, which must clear the elevation, from one that didn't look
  // down, which must not.
  if (results.hasLookedDown) {
    elevation = results.elevation;
    elevationTime = nowMilliseconds;
  }
  if (results.nearMesh)
    exchangeMesh(nearMesh, *results.nearMesh, &ITerrainHost::OnTerrainMeshDelete,
                 &ITerrainHost::OnTerrainMeshExchanged);
  if (results.wideMesh)
    exchangeMesh(wideMesh, *results.wideMesh, &ITerrainHost::OnWideTerrainMeshDelete,
                 &ITerrainHost::OnWideTerrainMeshExchanged);
  // After the exchange these hold the retired meshes. The worker needs them back, as it builds a
  // mesh only into a spare one.
  worker->giveSpareMeshes(std::move(results.nearMesh), std::move(results.wideMesh));
  for (const Job<TerrainImage>& image : results.images) images.deliver(image);
  for (Job<HeightProfile>& profile : results.profiles) profiles.deliver(std::move(profile));
  tellOfUnreadableTiles(results.unreadableTiles);
}

// Afterwards `fresh` is the old mesh, and the driver has no copy of it any more.
void TerrainManager::exchangeMesh(TerrainMesh& active, TerrainMesh& fresh, void (ITerrainHost::*before)(),
                                  void (ITerrainHost::*after)()) {
  (host.*before)();
  // Comes before the swap, while `active` is still the mesh that the driver has copied.
  active.removeHardwareBuffer(host.getVideoDriver());
  std::swap(active, fresh);
  (host.*after)();
}

void TerrainManager::forgetWhatIsStale(std::uint64_t nowMilliseconds) {
  constexpr std::uint64_t lifeOfElevation = 5000;  // milliseconds; the worker may be paused
  const bool hasPosition = host.getPosition().has_value();
  // Also discards what the worker measured before the position was lost, so this has to run after
  // `takeResults`.
  if (!hasPosition || nowMilliseconds - elevationTime > lifeOfElevation) elevation.reset();
  if (!hasPosition || !host.getAltitudeMetres()) nearMesh.isUndefined = wideMesh.isUndefined = true;
}

void TerrainManager::handOutWork() {
  const MeshStyle style{gridSizeMetres, host.getTerrainDetailLevel() > 0};
  // Sent even without requests, because the situation alone keeps the elevation and the meshes up
  // to date.
  worker->addWork({host.getPosition(), host.getAltitudeMetres(), style}, profiles.handOut(),
                  images.handOut());
}

void TerrainManager::tellOfUnreadableTiles(const std::vector<TerrainNode>& tiles) {
  std::vector<TerrainNode> news;
  // `insert` reports whether a tile is new, which also drops duplicates within `tiles`.
  std::ranges::copy_if(tiles, std::back_inserter(news),
                       [this](const TerrainNode& tile) { return toldTiles.insert(tile).second; });
  if (!news.empty()) host.OnTerrainUnreadable(news);
}

void TerrainManager::calculateSuitableGridSizeForUnit() {
  // The miles are halved: 1852 / 2 and 1609.344 / 2. A new spacing reaches the worker with the
  // next `handOutWork`.
  constexpr double halfNauticalMile = 926, halfStatuteMile = 804.672, kilometre = 1000;
  const units::Length unit = host.getDistanceUnit();
  if (unit == units::FEET || unit == units::NAUTICAL_MILES)
    setTerrain3DGridSize(halfNauticalMile);
  else
    setTerrain3DGridSize(unit == units::STATUTE_MILES ? halfStatuteMile : kilometre);
}

void TerrainManager::setPauseThreadRequest(bool pause) { worker->setPauseRequest(pause); }

void TerrainManager::pauseThread(bool pause) {
  // The request comes first; otherwise the worker could take up new work right after the wait.
  worker->setPauseRequest(pause);
  if (pause) worker->waitUntilIdle();
}

bool TerrainManager::isThreadPaused() const { return worker->isPaused(); }

void TerrainManager::readAgain() { worker->readAgain(); }

void TerrainManager::OnMustFreeMemory() {
  worker->whilePaused([](TerrainSurvey& survey) { survey.freeMemory(); });
}

void TerrainManager::rebuildLevelsIfDirty(bool force) {
  if (std::exchange(dirtyCheckDone, true) && !force) return;
  // Merely outdated levels stay in use until new ones have replaced them. Writing the flag as it is tells
  // whether the folder can be written at all.
  const bool areUsable = !isTerrainDirty(terrainPath);
  // Outdated levels are recomputed only if the flag could be written, whereas dirty ones are
  // recomputed in any case.
  if (areUsable && !(areLevelsOutdated(terrainPath) && setTerrainDirty(terrainPath, false))) return;
  logStringConsole("Terrain dirty flag found...");

  LevelRebuild::Outcome outcome = LevelRebuild::FAILED;
  worker->whilePaused([&](TerrainSurvey& survey) {
    // Cached tiles and the meshes planned from them would otherwise outlive the files that are
    // about to change.
    survey.forgetTiles();
    const std::unique_ptr<IProgressScreen> screen = host.openProgressScreen();
    LevelRebuild rebuild(terrainPath, *screen, getSystemMemory(), getCPUCoreCount());
    outcome = rebuild.run();
    tellOfUnreadableTiles(rebuild.getUnreadableTiles());
    // A flag that stays set would start the rebuild again next time, so this counts as failed.
    if (outcome == LevelRebuild::FINISHED && !setTerrainDirty(terrainPath, false))
      outcome = LevelRebuild::FAILED;
  });
  if (outcome == LevelRebuild::FINISHED) return;
  if (!areUsable) host.OnTerrainRebuildFailed(outcome == LevelRebuild::CANCELLED);
  // Cancelling the renewal of usable levels is not reported, as the old ones stay in use.
  if (areUsable && outcome == LevelRebuild::FAILED) host.OnOldTerrainLevelsKept();
}
