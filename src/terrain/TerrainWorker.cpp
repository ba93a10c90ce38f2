/*
 * Runs the survey on a thread of its own, with one mutex and one condition variable for all that
 * is shared. Work collects in `work` until the thread takes all of it at once; finished parts
 * collect in `results` until they are fetched. The survey is used without the lock: either the
 * thread is in a pass, or a caller keeps it paused through `whilePaused`.
 */
#include "terrain/TerrainWorker.h"

#include <iterator>
#include <utility>

#include "core/Logger.h"
#include "core/threads/CreateThread.h"

template <class Item>
static void append(std::vector<Item>& to, std::vector<Item>& from) {
  std::ranges::move(from, std::back_inserter(to));
}

// Leaves `to` alone when there is nothing to move, so that an empty result can't erase a waiting
// mesh.
static void moveIfThere(std::optional<TerrainMesh>& to, std::optional<TerrainMesh>& from) {
  if (from) to = std::exchange(from, std::nullopt);
}

TerrainWorker::TerrainWorker(const std::string& folder, int cacheSize) : survey(folder, cacheSize) {
  // One spare of each kind circulates, so the next mesh can be built only after the last one was
  // fetched and the retired one came back.
  giveSpareMeshes(TerrainMesh(), TerrainMesh());
  if (!createThread(thread, [this] { runThread(); })) writeLog("No thread for the terrain\n");
}

TerrainWorker::~TerrainWorker() {
  {
    const std::lock_guard lock(mutex);
    // Set under the lock, so that the thread can't miss it between testing its condition and
    // falling asleep. A pass under way is finished first.
    exitRequest = true;
  }
  changed.notify_all();
  if (thread.joinable()) thread.join();
}

void TerrainWorker::addWork(const TerrainSurvey::Situation& situation,
                            std::vector<Job<HeightProfile>> profiles, std::vector<Job<TerrainImage>> images) {
  const std::lock_guard lock(mutex);
  work.situation = situation;
  // Accumulates, so that a loss is noticed even if the aircraft is back before the thread takes
  // the work. The situation is simply the latest.
  work.hasLostAircraft |= !situation.position || !situation.altitudeMetres;
  append(work.profiles, profiles);
  append(work.images, images);
  hasWork = true;
  changed.notify_all();
}

void TerrainWorker::readAgain() {
  const std::lock_guard lock(mutex);
  // Wakes nobody; the note goes along with the next work.
  work.areFilesBack = true;
}

TerrainWorker::Results TerrainWorker::takeResults() {
  const std::lock_guard lock(mutex);
  return std::exchange(results, {});
}

std::vector<Job<TerrainImage>> TerrainWorker::exchangeImages(std::vector<Job<TerrainImage>> images) {
  const std::lock_guard lock(mutex);
  if (!images.empty()) {
    append(work.images, images);
    // The situation may be empty here, as the thread has taken the last one. The pass then skips
    // the aircraft, and as no loss is noted, the planned meshes stay.
    hasWork = true;
    changed.notify_all();
  }
  return std::exchange(results.images, {});
}

void TerrainWorker::giveSpareMeshes(std::optional<TerrainMesh> near, std::optional<TerrainMesh> wide) {
  const std::lock_guard lock(mutex);
  moveIfThere(work.spareNearMesh, near);
  moveIfThere(work.spareWideMesh, wide);
}

void TerrainWorker::setPauseRequest(bool pause) {
  const std::lock_guard lock(mutex);
  pauseRequest = pause;
  changed.notify_all();
}

bool TerrainWorker::isPaused() const {
  const std::lock_guard lock(mutex);
  return pauseRequest && !isWorking;
}

void TerrainWorker::waitUntilIdle() {
  std::unique_lock lock(mutex);
  changed.wait(lock, [this] { return !isWorking; });
}

void TerrainWorker::whilePaused(const std::function<void(TerrainSurvey&)>& use) {
  std::unique_lock lock(mutex);
  // Remembered so that a pause requested earlier outlasts this call.
  const bool wasRequested = std::exchange(pauseRequest, true);
  // `waitUntilIdle` locks the mutex itself.
  lock.unlock();
  waitUntilIdle();
  use(survey);
  setPauseRequest(wasRequested);
}

void TerrainWorker::runThread() {
  while (std::optional<TerrainSurvey::Work> taken = waitForWork()) {
    // The elevation and the meshes round the aircraft don't wait for a large image.
    publish(survey.lookAround(*taken));
    giveSpareMeshes(std::move(taken->spareNearMesh), std::move(taken->spareWideMesh));
    publish(survey.answerRequests(*taken));
  }
}

// Nothing when the thread shall end.
std::optional<TerrainSurvey::Work> TerrainWorker::waitForWork() {
  std::unique_lock lock(mutex);
  isWorking = false;
  // Wakes callers of `waitUntilIdle`, who share the variable with this thread.
  changed.notify_all();
  changed.wait(lock, [this] { return exitRequest || (hasWork && !pauseRequest); });
  if (exitRequest) return std::nullopt;
  hasWork = false;
  isWorking = true;
  return std::exchange(work, {});
}

void TerrainWorker::publish(Results fresh) {
  const std::lock_guard lock(mutex);
  moveIfThere(results.nearMesh, fresh.nearMesh);
  moveIfThere(results.wideMesh, fresh.wideMesh);
  append(results.profiles, fresh.profiles);
  append(results.images, fresh.images);
  append(results.unreadableTiles, fresh.unreadableTiles);
  // The second half of a pass hasn't looked down, and must not wipe the elevation found by the
  // first.
  if (!fresh.hasLookedDown) return;
  results.hasLookedDown = true;
  results.elevation = fresh.elevation;
}
