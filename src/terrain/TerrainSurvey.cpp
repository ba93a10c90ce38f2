/*
 * Does the computing in two halves: `lookAround` for the aircraft, `answerRequests` for profiles
 * and images. Both read heights through the same cache, so a tile loaded for one can serve the
 * other. Jobs and meshes are moved from `work` into the results, not copied.
 */
#include "terrain/TerrainSurvey.h"

#include <limits>
#include <utility>

#include "terrain/meshes/HighestMeasured.h"
#include "terrain/meshes/NearMesh.h"
#include "terrain/meshes/WideMesh.h"

TerrainSurvey::Results TerrainSurvey::answerRequests(Work& work) {
  Results results;
  results.profiles = std::move(work.profiles);
  results.images = std::move(work.images);
  for (Job<HeightProfile>& job : results.profiles) fillHeightProfile(job.question, heights);
  for (Job<TerrainImage>& job : results.images) fillTerrainImage(job.question, heights);
  // Includes the tiles that `lookAround` met before, since it doesn't collect them itself.
  results.unreadableTiles = heights.getCache().takeUnreadableTiles();
  return results;
}

TerrainSurvey::Results TerrainSurvey::lookAround(Work& work) {
  // Always from the tile itself: a coarser level is a mean of the ground around.
  constexpr double densityUnderAircraft = std::numeric_limits<double>::infinity();
  Results results;
  // Comes before anything is measured, so that the elevation isn't taken from what was cached
  // while files were missing.
  if (work.areFilesBack) forgetTiles();
  if (work.hasLostAircraft) planner.forgetMeshes();
  if (!work.situation.position) return results;
  results.hasLookedDown = true;
  results.elevation = heights.getHeight(*work.situation.position, densityUnderAircraft);
  if (work.situation.altitudeMetres) buildMeshes(work, results);
  return results;
}

void TerrainSurvey::buildMeshes(Work& work, Results& results) {
  const Situation& now = work.situation;
  planner.setStyle(now.style);
  if (work.spareNearMesh)
    if (const std::optional<MeshPlan> plan = planner.planNearMesh(*now.position, *now.altitudeMetres)) {
      // The exchange leaves the spare empty, so that the worker doesn't take a moved-out mesh for
      // one that is still free.
      results.nearMesh = std::exchange(work.spareNearMesh, std::nullopt);
      // This comes first: a tile that it can't read is then missing in the mesh too.
      const std::optional<int> highest = findHighestMeasured(plan->centre, heights.getCache());
      buildNearMesh(*results.nearMesh, *plan, heights);
      // Falls back on the mesh's own maximum, so it has to follow the building.
      results.nearMesh->highestMeasured = highest ? float(*highest) : results.nearMesh->highest;
    }
  if (work.spareWideMesh)
    if (const std::optional<MeshPlan> plan = planner.planWideMesh(*now.position)) {
      results.wideMesh = std::exchange(work.spareWideMesh, std::nullopt);
      buildWideMesh(*results.wideMesh, *plan, heights);
    }
}

void TerrainSurvey::forgetTiles() {
  heights.getCache().clear();
  planner.forgetMeshes();
}
