#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "core/time/Timing.h"
#include "terrain/meshes/TerrainMesh.h"
#include "terrain/requests/ImageRequests.h"
#include "terrain/requests/ProfileRequests.h"
#include "terrain/tree/TerrainNode.h"

class ITerrainHost;
class TerrainWorker;

// Gives the heights of the ground: under the aircraft, along a line, over an area, and as meshes round the
// aircraft. A thread of its own reads files and computes, so no frame waits; answers arrive from inside
// `Update`, half a second to a second after the request. A receiver may request or cancel from inside its
// answer, and must cancel before it is deleted. Main thread only.
class TerrainManager {
 public:
  static constexpr int standardCacheSize = 22;  // grids of 2.9 MB

  // The host must outlive the manager. With `checkAtStart` the constructor does a `rebuildLevelsIfDirty`.
  TerrainManager(ITerrainHost& host, std::string folder, bool checkAtStart,
                 int cacheSize = standardCacheSize);
  ~TerrainManager();

  // Call this once a frame. It acts twice a second.
  void Update(std::uint64_t nowMilliseconds = getMilliSecs());

  // Fills an ECF_A8R8G8B8 image with the pixels that `TerrainImage` describes. The image is changed only just
  // before the answer. The request replaces an earlier one of the caller, unless the worker has that already.
  void requestTerrainImage(ITerrainImageReceiver* caller, const ChartPosition& northWest,
                           const ChartPosition& southEast, irr::video::IImage* image) {
    images.add(caller, northWest, southEast, image);
  }
  // Passes on requests for images and delivers finished images at once, not only when `Update` acts next. For
  // callers whose image the pilot is waiting for.
  void hurryImages();
  // The caller gets no answer any more. This never waits for the worker.
  void cancelTerrainImages(const ITerrainImageReceiver* caller) { images.cancel(caller); }

  // The receiver's earlier requests are not answered any more.
  void requestHeightProfile(IHeightProfileReceiver* receiver, HeightProfile profile) {
    profiles.add(receiver, std::move(profile));
  }
  void cancelHeightProfiles(const IHeightProfileReceiver* receiver) { profiles.cancel(receiver); }

  // The elevation of the ground under the aircraft, in metres above the sea. Nothing without the aircraft's
  // position or without data there.
  std::optional<float> getCurrentElevation() const { return elevation; }
  // The references are valid until the next `Update`. Without a position or an altitude both meshes are
  // undefined.
  const TerrainMesh& getActiveMesh() const { return nearMesh; }
  const TerrainMesh& getActiveWideMesh() const { return wideMesh; }

  // Both set the spacing of the lines on the meshes, the first one to suit the pilot's unit of distance.
  void calculateSuitableGridSizeForUnit();
  void setTerrain3DGridSize(double metres) { gridSizeMetres = metres; }

  // A paused worker reads no file. `pauseThread` waits until it has paused.
  void setPauseThreadRequest(bool pause);
  void pauseThread(bool pause);
  bool isThreadPaused() const;
  // Call this when files are there again that were missing for a while. It doesn't wait for the worker.
  void readAgain();
  // Drops all cached grids, and keeps fewer from now on.
  void OnMustFreeMemory();

  // Computes the coarser levels, behind the host's progress screen, when the folder's flag says that tiles
  // have changed, or when an earlier program has computed them. Without `force` only the first time that it
  // is called.
  void rebuildLevelsIfDirty(bool force);
  const std::string& getTerrainPath() const { return terrainPath; }

 private:
  void takeResults(std::uint64_t nowMilliseconds);
  void exchangeMesh(TerrainMesh& active, TerrainMesh& fresh, void (ITerrainHost::*before)(),
                    void (ITerrainHost::*after)());
  void forgetWhatIsStale(std::uint64_t nowMilliseconds);
  void handOutWork();
  void tellOfUnreadableTiles(const std::vector<TerrainNode>& tiles);

  ITerrainHost& host;
  std::string terrainPath;
  bool dirtyCheckDone;
  double gridSizeMetres = 0;
  std::optional<std::uint64_t> lastUpdate;
  std::set<TerrainNode> toldTiles;  // the pilot knows that they can't be read

  ImageRequests images;
  ProfileRequests profiles;
  std::optional<float> elevation;
  std::uint64_t elevationTime = 0;
  TerrainMesh nearMesh, wideMesh;
  std::unique_ptr<TerrainWorker> worker;
};
