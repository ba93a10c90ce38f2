/*
 * Checks the tree of terrain tiles from the numbering of its nodes up to the height at a position.
 * Most tests write small made-up tiles into a temporary folder and ask TerrainHeights for heights,
 * which reads the tiles through its cache. A tile rewritten under the same id is seen only after
 * the cache is cleared, so tests that change a tile call clear() first. The sample formulas are
 * chosen so that each expected height can be worked out from row and column. The last test checks
 * the picture made from a grid.
 */
#include <gtest/gtest.h>

#include "support/Devices.h"
#include "support/Terrain.h"
#include "terrain/tree/TerrainHeights.h"
#include "terrain/tree/TestImage.h"
#include "terrain/tree/TileFile.h"

namespace {

constexpr int leaf9E49N = 27787, itsParent = 27785;  // the parent covers 8 to 10 degrees east
// The most samples in a square kilometre that a lookup may use. At 1000 the leaf, with about 176,
// is fine enough to be chosen.
constexpr double finest = 1000;

// The position of a sample in that leaf.
ChartPosition atSample(double row, double column) { return {9 + column / 1200, 49 - row / 1200}; }

TEST(TerrainTree, IdsNameTheRectanglesThatTheFilesAreMadeFor) {
  struct Case {
    int id;
    double west, north, east, south;
  };
  for (const Case& it : {Case{0, 0, 100, 400, -100}, Case{1, 0, 100, 80, 60}, Case{2, 0, 100, 16, 92},
                         Case{leaf9E49N, 9, 49, 10, 48}, Case{133150, 399, -99, 400, -100}}) {
    const TerrainNode node = TerrainNode::withId(it.id).value();
    EXPECT_EQ(node.getNWCorner().longitude, it.west) << it.id;
    EXPECT_EQ(node.getNWCorner().latitude, it.north) << it.id;
    // The corners of a node lead back to the same node, except that the root's own rectangle gives
    // none.
    EXPECT_EQ(findFittingNode({}, {it.west, it.north}, {it.east, it.south}),
              it.id == 0 ? std::nullopt : std::optional(node));
  }
  EXPECT_FALSE(TerrainNode::withId(133151));
  EXPECT_FALSE(TerrainNode::withId(-1));
  // Two degrees by one across 10 east is no node's rectangle, and no larger node is given in its
  // place.
  EXPECT_FALSE(findFittingNode({}, {9, 49}, {11, 48}));
  // An east edge of 0 is read as 360 when the west edge is 359.
  EXPECT_EQ(findFittingNode({}, {359, 1}, {0, 0})->getId(), 77175);
}

TEST(TerrainTree, OnlyWhatLiesOutsideTheWorldIsKnownAsOcean) {
  // 1201 * 1201 samples, over one degree of latitude (111.195 km) times one of longitude at 48.5
  // north (73.68 km), make about 176.
  EXPECT_NEAR(TerrainNode::withId(leaf9E49N)->getDensity(), 1442401 / (111.195 * 73.68), 0.1);
  EXPECT_FALSE(findFittingNode({}, {330, 40}, {331, 39})->isOutsideWorld());
  // This one reaches past 90 north and past 360 east, but a part of it lies in the world.
  EXPECT_FALSE(findFittingNode({}, {352, 92}, {368, 84})->isOutsideWorld());
  EXPECT_TRUE(findFittingNode({}, {360, 1}, {361, 0})->isOutsideWorld());
  EXPECT_TRUE(findFittingNode({}, {5, 91}, {6, 90})->isOutsideWorld());
}

class TerrainLookup : public testing::Test {
 protected:
  TempFolder folder;
  TerrainHeights heights{folder / "", 10};
};

TEST_F(TerrainLookup, MixesTheSamplesAround) {
  writeTerrainTile(folder, leaf9E49N, [](int row, int column) { return 10 * row - 20 * column; });
  writeTerrainTile(folder, itsParent, [](int, int) { return 777; });
  EXPECT_EQ(heights.getHeight(atSample(300, 100), finest), 1000);
  // 10 * 300.5 - 20 * 100.2 = 3005 - 2004, so fractions count in both directions.
  EXPECT_EQ(heights.getHeight(atSample(300.5, 100.2), finest), 1001);
  EXPECT_EQ(heights.getHeight(atSample(1.3, 100), finest), -1987);
  // The longitude is wrapped to 9.25 and the latitude mirrored at the pole to 48.75. That is row
  // 300, column 300: 3000 - 6000.
  EXPECT_EQ(heights.getHeight({9.25 - 360, 180 - 48.75}, finest), -3000);
  // The leaf has 176 samples in a square kilometre, its parent 88.
  EXPECT_EQ(heights.getHeight(atSample(300, 100), 170), 777);
  // At 80 even the parent is too dense, and no coarser tile was written.
  EXPECT_FALSE(heights.getHeight(atSample(300, 100), 80));
  EXPECT_FALSE(heights.getHeight({NAN, 48.5}, finest));
  // A shared edge belongs to the tile in the west or in the north.
  EXPECT_EQ(heights.getHeight({10, 48.5}, finest), 6000 - 24000);
  // This edge belongs to the tile from 8 to 9 east, which wasn't written. The parent covers it
  // too, but its 777 doesn't stand in.
  EXPECT_FALSE(heights.getHeight({9, 48.5}, finest));
}

TEST_F(TerrainLookup, AHoleStandsAsHighAsTheHighestGroundBesideIt) {
  const auto isHole = [](int row, int column) {
    const bool isInRidge = std::abs(row - 600) < 30 && column >= 400 && column < 420;
    const bool isAtCorner = row > 1190 && column > 1190;
    return isInRidge || isAtCorner;
  };
  writeTerrainTile(folder, leaf9E49N, [&](int row, int column) {
    if (isHole(row, column)) return -32768;
    // The ridge is 2400 high west of the hole and 2401 east of it, so the test can tell the
    // highest neighbour from any other.
    return row == 600 ? 2400 + (column == 420) : row > 1100 ? -30 : 500;
  });
  for (const double row : {571.0, 600.0, 628.5})
    EXPECT_EQ(heights.getHeight(atSample(row, 410), finest), 2401);
  EXPECT_EQ(heights.getHeight(atSample(560, 410), finest), 500);
  // All ground beside the corner hole is at -30, and the hole must not be lifted to 0.
  EXPECT_EQ(heights.getHeight(atSample(1200, 1200), finest), -30);

  // Without a single known sample there is nothing to fill from, so there is no height.
  writeTerrainTile(folder, leaf9E49N, [](int, int) { return -32768; });
  heights.getCache().clear();
  EXPECT_FALSE(heights.getHeight(atSample(600, 600), finest));
}

TEST_F(TerrainLookup, TheSeaIsSeaAlsoWithoutHeightsButNoHoleInACliffIs) {
  struct Case {
    const char* name;
    int (*heightAt)(int row, int column);
    int row, column, height;
  };
  // Being static, it can be used in the lambdas below without a capture, and only lambdas without
  // captures convert to the function pointer in Case.
  static constexpr auto isIn = [](int at, int first, int count) { return at >= first && at < first + count; };
  const Case cases[] = {
      {"off cliffs with a beach here and there",
       [](int row, int column) {
         const int shore = column % 50 < 8 ? 4 : 100;
         return row > 600 ? -32768 : shore;
       },
       900, 600, 0},
      {"round a single islet",
       [](int row, int column) { return isIn(row, 70, 9) && isIn(column, 70, 9) ? row - 65 : -32768; }, 900,
       900, 0},
      {"a lagoon behind dunes",
       [](int row, int column) {
         return isIn(row, 40, 40) && isIn(column, 40, 40) ? -32768 : row == 80 && column < 70 ? 25 : 2;
       },
       60, 60, 0},
      {"a rock in a coastal plain, one flank of it unknown",
       [](int row, int column) {
         // The top, 5 + 40 * 8 = 325 at row 60, column 60, touches the hole. Most of the hole's
         // edge is at 5, and still it must not become sea.
         const int rock = 5 + 40 * std::max(0, 8 - std::max(std::abs(row - 60), std::abs(column - 60)));
         return isIn(row, 50, 21) && isIn(column, 61, 10) ? -32768 : rock;
       },
       60, 62, 325},
      {"a headland in measured sea",
       [](int row, int column) {
         return isIn(row, 590, 30) && isIn(column, 50, 20) ? -32768 : row > 600 ? 0 : 300;
       },
       600, 60, 300},
      {"a long steep shore of measured sea",
       [](int row, int column) {
         // The hole covers rows 560 to 600. Row 559 above it is 900 - 559 = 341 high, while row
         // 601 below is measured sea at 0.
         return isIn(row, 560, 41) && isIn(column, 50, 400) ? -32768 : row > 600 ? 0 : 900 - row;
       },
       580, 250, 341},
      {"mountains behind a plain",
       [](int row, int column) {
         return isIn(row, 560, 41) && isIn(column, 50, 60) ? -32768 : row > 600 ? 5 : 900 - row;
       },
       580, 80, 341}};
  for (const Case& it : cases) {
    writeTerrainTile(folder, leaf9E49N, it.heightAt);
    heights.getCache().clear();
    EXPECT_EQ(heights.getHeight(atSample(it.row, it.column), finest), it.height) << it.name;
  }
}

TEST_F(TerrainLookup, ADamagedTileCountsAsMissingAndIsReadOnce) {
  writeTerrainTile(folder, leaf9E49N, [](int row, int) { return row; });
  const std::string path = folder / "27787.terr", sound = readFile(path);
  for (const std::string& damaged : {sound.substr(0, sound.size() / 2), "\xC3" + sound.substr(1),
                                     std::string("\xC2\x04"), std::string()}) {
    writeFile(path, damaged);
    heights.getCache().clear();
    EXPECT_FALSE(heights.getHeight(atSample(5, 5), finest));
    EXPECT_EQ(heights.getCache().takeUnreadableTiles().size(), 1);
    writeFile(path, sound);
    // A lookup elsewhere comes between, so the next one shows that the failure is remembered
    // beyond the last tile asked for. Only clear() makes the mended file count.
    heights.getHeight({0, 0}, finest);
    EXPECT_FALSE(heights.getHeight(atSample(5, 5), finest));
    EXPECT_EQ(heights.getCache().size(), 0);
  }
  heights.getCache().clear();
  EXPECT_EQ(heights.getHeight(atSample(5, 5), finest), 5);
}

TEST_F(TerrainLookup, TheCacheKeepsItsLimitAndShrinksToAFloor) {
  writeTerrainTile(folder, 0, [](int, int) { return 1; });
  GridCache cache(folder / "", 22);
  for (int id = 1; id <= 24; ++id) {
    // All 24 ids share one file, but the cache counts a grid for each.
    std::filesystem::create_symlink(folder / "0.terr", folder / (std::to_string(id) + ".terr"));
    EXPECT_TRUE(cache.getGrid(*TerrainNode::withId(id)));
  }
  EXPECT_EQ(cache.size(), 22);
  for (const std::size_t capacity : {19, 17, 15, 13, 11, 9, 9}) {
    cache.shrink();
    EXPECT_EQ(cache.getCapacity(), capacity);
  }
  // Shrinking also lets go of the grids, and the next request reads its tile again.
  EXPECT_EQ(cache.size(), 0);
  EXPECT_EQ(cache.getGrid(*TerrainNode::withId(24))->at(7, 7), 1);
}

TEST(TerrainTestImage, HasNorthUpAndVoidsInRed) {
  const auto device = createNullDevice();
  HeightGrid grid;
  grid.at(0, 5) = 300;
  grid.at(5, 0) = HeightGrid::voidSample;
  grid.at(5, 5) = -7;
  const auto image = calculateTestImage(device->getVideoDriver(), &grid);
  // Row 0, column 5 becomes x 5, y 0. The height is in the lower two bytes: 0x012C is 300. Heights
  // below 0 turn out black.
  EXPECT_EQ(image->getPixel(5, 0).color, 0xFF00012C);
  EXPECT_EQ(image->getPixel(0, 5).color, 0xFFFF0000);
  EXPECT_EQ(image->getPixel(5, 5).color, 0xFF000000);
}

}  // namespace
