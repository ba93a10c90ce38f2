#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "core/time/Timing.h"
#include "terrain/meshes/TerrainMesh.h"
#include "terrain/requests/ImageRequests.h"
#include "terrain/requests/ProfileRequests.h"

class ITerrainHost;
class TerrainWorker;

// The door to the ground's heights: under the aircraft, along a line, over an area, and as meshes round the
// aircraft. A thread of its own reads and computes, so no frame waits; answers come from inside `Update`,
// half a second to a second after the question. A receiver may ask again or cancel from inside its answer,
// and must cancel before it goes. Main thread only.
class TerrainManager {
 public:
  static constexpr int standardCacheSize = 22;  // grids of 2.9 MB

  // The host must outlive it. With `checkAtStart` it does `dirtyCheck` at once.
  TerrainManager(ITerrainHost& host, std::string folder, bool checkAtStart,
                 int cacheSize = standardCacheSize);
  ~TerrainManager();

  // Once a frame; it acts twice a second.
  void Update(std::uint64_t nowMilliseconds = getMilliSecs());

  // Fills an ECF_A8R8G8B8 image as `TerrainImage` describes it; it is touched only just before the answer.
  // Replaces the caller's earlier request unless that is being worked on.
  void requestTerrainImage(ITerrainImageReceiver* caller, const ChartPosition& northWest,
                           const ChartPosition& southEast, irr::video::IImage* image) {
    images.add(caller, northWest, southEast, image);
  }
  // For whoever waits for an image in the pilot's sight: questions go out and answers come now, not only at
  // the next turn of `Update`.
  void hurryImages();
  // The caller gets no answer any more. Never waits.
  void deleteTerrainImageRequestsFromCaller(const ITerrainImageReceiver* caller) { images.cancel(caller); }

  // The receiver's earlier requests are not answered any more.
  void requestHeightPoints(ITerrainPointCallback* receiver, HeightProfile profile) {
    profiles.add(receiver, std::move(profile));
  }
  void deleteHeightPointRequestsFromCaller(const ITerrainPointCallback* receiver) {
    profiles.cancel(receiver);
  }

  // Metres under the aircraft; nothing without its position or without data there.
  std::optional<float> getCurrentElevation() const { return elevation; }
  // They hold until the next `Update`. Without position or altitude both are undefined.
  const TerrainMesh& getActiveMesh() const { return nearMesh; }
  const TerrainMesh& getActiveWideMesh() const { return wideMesh; }

  // The spacing of the lines on the meshes.
  void calculateSuitableGridSizeForUnit();
  void setTerrain3DGridSize(double metres) { gridSizeMetres = metres; }

  // A paused worker reads no file. `pauseThread` waits until it has paused.
  void setPauseThreadRequest(bool pause);
  void pauseThread(bool pause);
  bool isThreadPaused() const;
  // Drops all cached grids, and keeps fewer from now on.
  void OnMustFreeMemory();

  // Computes the coarser levels, behind the host's progress screen, when the folder's flag says that tiles
  // have changed. Without `force` only the first time that it is called.
  void dirtyCheck(bool force);
  const std::string& getTerrainPath() const { return terrainPath; }

 private:
  void takeResults(std::uint64_t nowMilliseconds);
  void exchangeMesh(TerrainMesh& active, TerrainMesh& fresh, void (ITerrainHost::*before)(),
                    void (ITerrainHost::*after)());
  void forgetWhatIsStale(std::uint64_t nowMilliseconds);
  void handOutWork();

  ITerrainHost& host;
  std::string terrainPath;
  bool dirtyCheckDone;
  double gridSizeMetres = 0;
  std::optional<std::uint64_t> lastUpdate;

  ImageRequests images;
  ProfileRequests profiles;
  std::optional<float> elevation;
  std::uint64_t elevationTime = 0;
  TerrainMesh nearMesh, wideMesh;
  std::unique_ptr<TerrainWorker> worker;
};
