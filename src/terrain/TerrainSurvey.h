#pragma once

#include <optional>
#include <string>
#include <vector>

#include "terrain/meshes/MeshPlanner.h"
#include "terrain/meshes/TerrainMesh.h"
#include "terrain/requests/HeightProfile.h"
#include "terrain/requests/Job.h"
#include "terrain/requests/TerrainImage.h"
#include "terrain/tree/TerrainHeights.h"

// What the terrain's thread does in one pass, and remembers until the next.
class TerrainSurvey {
 public:
  struct Situation {
    std::optional<ChartPosition> position;
    std::optional<double> altitudeMetres;
    MeshStyle style;
  };
  struct Work {
    Situation situation;
    bool hasLostAircraft = false;  // at some time since the last pass
    bool areFilesBack = false;     // so that tiles are there again that couldn't be read
    std::vector<Job<HeightProfile>> profiles;
    std::vector<Job<TerrainImage>> images;
    std::optional<TerrainMesh> spareNearMesh, spareWideMesh;
  };
  struct Results {
    bool hasLookedDown = false;
    std::optional<float> elevation;
    std::vector<Job<HeightProfile>> profiles;
    std::vector<Job<TerrainImage>> images;
    std::optional<TerrainMesh> nearMesh, wideMesh;
    std::vector<TerrainNode> unreadableTiles;  // found since the last pass
  };

  TerrainSurvey(const std::string& folder, int cacheSize) : heights(folder, cacheSize) {}

  // Finds the elevation under the aircraft, and builds the meshes that are due. Leaves in `work` the spare
  // meshes that weren't needed.
  Results lookAround(Work& work);
  Results answerRequests(Work& work);
  void freeMemory() { heights.getCache().shrink(); }
  // Call this when the files are about to change.
  void forgetTiles();

 private:
  void buildMeshes(Work& work, Results& results);

  TerrainHeights heights;
  MeshPlanner planner;
};
