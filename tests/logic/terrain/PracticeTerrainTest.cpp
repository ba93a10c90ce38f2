/*
 * Reads the built practice tiles back through TerrainHeights and compares them with the Landscape
 * parsed from the region's text description. Places are given in kilometres east and north and
 * heights in feet, so the tests convert to metres before they compare. The tiles have to be in the
 * build folder before the tests run.
 */
#include <gtest/gtest.h>

#include "practice/description/Landscape.h"
#include "support/Paths.h"
#include "terrain/tree/TerrainHeights.h"

namespace {

// Checks that the generated ground agrees with the chart.
class PracticeTerrain : public testing::Test {
 protected:
  // value() throws where the tiles hold no height, so unknown ground fails a test and does not
  // pass for sea.
  float getMetres(const RegionPoint& point) { return heights.getHeight(point.toPosition(), 1000).value(); }

  TerrainHeights heights{buildFolder() + "media/packages/practice/Terrain/", 4};
  Landscape landscape = getLandscape(readDescription(sourceFolder() + "tools/practice/region.txt"));
};

TEST_F(PracticeTerrain, PeaksObstaclesAndValleysHaveTheirHeights) {
  for (const auto& spots : {landscape.peaks, landscape.obstacleFeet})
    for (const RegionPoint& spot : spots) EXPECT_NEAR(getMetres(spot), spot.feet * 0.3048, 1) << spot.eastKm;
  for (const RegionLine& valley : landscape.valleys)
    for (const RegionPoint& spot : valley)
      EXPECT_NEAR(getMetres(spot), spot.feet * 0.3048, 15) << spot.eastKm;
  EXPECT_EQ(getMetres({0, 0}), 0);
}

TEST_F(PracticeTerrain, RunwaysAreFlatAndTheirApproachesFree) {
  for (const Landscape::Airfield& field : landscape.airfields)
    for (const auto& [from, to] : field.runways) {
      const double length = std::hypot(to.eastKm - from.eastKm, to.northKm - from.northKm);
      for (double km = -9; km < length + 9; km += 0.1) {
        // lerp goes on past both ends: a negative km lies before the runway, one above length
        // behind it.
        const float ground = getMetres({std::lerp(from.eastKm, to.eastKm, km / length),
                                        std::lerp(from.northKm, to.northKm, km / length)});
        // The limit rises 35 m for each km off the runway, so 2 km out the ground may be 71 m
        // above the elevation.
        const double beyond = std::max({-km, km - length, 0.0}), elevation = from.feet * 0.3048;
        EXPECT_LE(ground, elevation + 1 + 35 * beyond) << from.eastKm << " " << km;  // two degrees
        EXPECT_TRUE(beyond > 0 || ground > elevation - 1) << from.eastKm << " " << km;
      }
    }
}

TEST_F(PracticeTerrain, RoundEachAirportThereIsSeaAsFarAsANewMapShows) {
  constexpr double cornerKm = 0.88 * 111;  // of a wide screen that is 0.75 degrees high, in any direction
  for (const Landscape::Airfield& field : landscape.airfields)
    for (const double east : {-cornerKm, cornerKm})
      for (const double north : {-cornerKm, cornerKm})
        EXPECT_EQ(getMetres({field.centre.eastKm + east, field.centre.northKm + north}), 0);
}

TEST_F(PracticeTerrain, TheTilesAgreeOnTheirSharedEdges) {
  // In km, so the two places lie 1 mm to either side of the edge.
  constexpr double tolerance = 1e-6;
  for (double north = -35; north < 35; north += 0.37) {
    EXPECT_NEAR(getMetres({-tolerance, north}), getMetres({tolerance, north}), 1);
    EXPECT_NEAR(getMetres({north, -tolerance}), getMetres({north, tolerance}), 1);
  }
}

}  // namespace
