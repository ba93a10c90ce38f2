/*
 * Writes a few one-degree tiles into a temporary folder, lets a TerrainManager compute the coarser
 * levels from them, and reads the results back as raw grids or through TerrainHeights. The fixture
 * is itself the manager's host, so it counts progress screens, failures and cancellations, and its
 * Screen decides whether a rebuild is cancelled. The rebuild runs inside the manager's constructor
 * if dirty.ini is there or the root tile is outdated, so a temporary manager stands for one start
 * of the program.
 */
#include <gtest/gtest.h>

#include "core/math/Angles.h"
#include "support/Terrain.h"
#include "terrain/TerrainManager.h"
#include "terrain/levels/DirtyFlag.h"
#include "terrain/levels/TerrainIndex.h"
#include "terrain/tree/TerrainHeights.h"
#include "terrain/tree/TileFile.h"

namespace {

constexpr int leaf0E1N = 55428, leaf359E1N = 77175, leaf0E0N = 55502;

class TerrainLevels : public testing::Test, public ITerrainHost {
 protected:
  // Returning true asks for the cancellation, which comes at the first progress of cancelsAt or
  // more: 0 cancels at once, 0.9 near the end.
  struct Screen : IProgressScreen {
    bool renderAll(const std::wstring&, double done) override { return isCancelling && done >= cancelsAt; }
    bool isCancelling = false;
    double cancelsAt = 0;
  };
  struct Receiver : IHeightProfileReceiver {
    void OnHeightProfileResult(HeightProfile) override { isAnswered = true; }
    bool isAnswered = false;
  };
  // Hands out a copy, so a test has to set up screen before the rebuild starts.
  std::unique_ptr<IProgressScreen> openProgressScreen() override {
    ++rebuilds;
    return std::make_unique<Screen>(screen);
  }
  void OnTerrainRebuildFailed(bool isCancelled) override { ++(isCancelled ? cancellations : failures); }
  void OnOldTerrainLevelsKept() override { ++timesKept; }
  void OnTerrainUnreadable(const std::vector<TerrainNode>& tiles) override {
    for (const TerrainNode& tile : tiles) unreadable.push_back(tile.getId());
  }

  // The manager is gone at the end of its statement, so the files can be examined or replaced
  // afterwards.
  void rebuild() {
    writeFile(folder / "dirty.ini", "dirty = 1\n");
    TerrainManager(*this, folder.path(), true);
  }
  // Takes the default node if none fits the two corners, and returns null if there is no such tile
  // to load.
  std::unique_ptr<HeightGrid> load(ChartPosition northWest, ChartPosition southEast) {
    return loadGrid(folder / "", findFittingNode({}, northWest, southEast).value_or(TerrainNode()));
  }

  TempFolder folder;
  Screen screen;
  int rebuilds = 0, failures = 0, cancellations = 0, timesKept = 0;
  std::vector<int> unreadable;
};

// Densities for which each level answers, the tiles first.
std::vector<double> listDensities(const ChartPosition& place) {
  std::vector<double> all;
  // Index 0 is thus the density of the measured tiles, which a test below relies on, and the last
  // one that of the root.
  for (int level = TerrainNode::leafLevel; level >= 0; --level)
    all.push_back(TerrainNode::at(level, place).getDensity() * 1.01);
  return all;
}

TEST_F(TerrainLevels, ALevelAveragesItsChildren) {
  writeTerrainTile(folder, 27787, [](int row, int column) { return row == 1 ? -column : 400; });
  const std::string tile = readFile(folder / "27787.terr");
  rebuild();

  const auto parent = load({8, 49}, {10, 48});
  EXPECT_EQ(parent->at(0, 600), 400);
  EXPECT_EQ(parent->at(1, 601), -3);
  EXPECT_EQ(parent->at(500, 599), HeightGrid::voidSample);
  // The root has 1200 intervals for 400 degrees of longitude and for 200 of latitude: row 309 is
  // 100 - 309 / 6 = 48.5 north and column 28 is 28 / 3 = 9.3 east, inside the tile.
  EXPECT_EQ(load({0, 100}, {400, -100})->at(309, 28), 400);
  // The index names the six levels above the tile, its parent first and the root 0 last, but not
  // the tile itself.
  EXPECT_EQ(readFile(folder / "common.ti"), "0\nN/A\n27785\n27778\n27751\n27697\n26631\n0\nN/A");
  EXPECT_EQ(readFile(folder / "27787.terr"), tile);
  EXPECT_FALSE(isTerrainDirty(folder / ""));

  // With the last measured tile gone, the computed levels have nothing beneath them and must go
  // too.
  std::filesystem::remove(folder / "27787.terr");
  rebuild();
  EXPECT_TRUE(listTiles(folder / "").empty());
}

TEST_F(TerrainLevels, NeighboursShareTheirEdgesAlsoAtLongitude0) {
  writeTerrainTile(folder, leaf0E1N, [](int, int) { return 100; });
  writeTerrainTile(folder, leaf359E1N, [](int, int) { return 200; });
  writeTerrainTile(folder, leaf0E0N, [](int, int) { return 300; });
  rebuild();

  // Row 1200 is the equator, which two tiles share. The southern one gives the sample there, the
  // eastern one does so on longitude 0, and the south-eastern one at the corner.
  EXPECT_EQ(load({0, 1}, {2, 0})->at(1200, 10), 300);
  const auto western = load({352, 4}, {360, 0});
  EXPECT_EQ(western->at(1000, 1199), 200);
  EXPECT_EQ(western->at(1000, 1200), 100);
  EXPECT_EQ(western->at(1200, 1200), 300);
  const auto root = load({0, 100}, {400, -100});
  // At three columns a degree, 1080 is longitude 360 and so the same ground as column 0: the root
  // reaches to 400 and repeats the first 40 degrees.
  for (const int column : {0, 1080, 1081}) EXPECT_EQ(root->at(597, column), 100);
}

// A plane round the place where four tiles meet at longitude 0. All levels must have it in the same place,
// also where they meet, and where nobody knows how it goes on.
TEST_F(TerrainLevels, NoLevelMovesTheGround) {
  // Rises 3 m a sample to the east and 2 m to the south, from 600 to 12600 m over the four tiles.
  // A missing height, read as 0 by value_or, therefore can't pass.
  const auto planeAt = [](double east, double north) { return 9000 + 3600 * east - 2400 * north; };
  // The half degrees aim at the middle of each tile, and longitude -0.5 has to become 359.5 before
  // its node is looked up.
  for (const int west : {-1, 0})
    for (const int north : {2, 1})
      writeTerrainTile(
          folder, TerrainNode::at(6, {Angle0to360(west + 0.5), north - 0.5}).getId(),
          [&](int row, int column) { return int(planeAt(west + column / 1200.0, north - row / 1200.0)); });
  rebuild();
  TerrainHeights heights(folder / "", 20);
  for (const ChartPosition& at : {ChartPosition{0.001, 1.001},
                                  {-0.0001, 0.9999},
                                  {0.01, 0.3},
                                  {-0.4, 1.003},
                                  {0.5, 0.5},
                                  {0.9999, 0.0001},
                                  {0.9999, 0.5},
                                  {0.5, 0.0001}})
    for (const double density : listDensities({Angle0to360(at.longitude), at.latitude}))
      EXPECT_NEAR(heights.getHeight(at, density).value_or(0), planeAt(at.longitude, at.latitude), 3)
          << at.longitude << " " << at.latitude << " " << density;
  // Where it falls towards unknown ground, it is at most as high as the last sample.
  for (const double density : listDensities({0.5, 1.5}))
    EXPECT_GE(heights.getHeight({0.5, 1.9999}, density).value_or(0), planeAt(0.5, 2) - 3) << density;
}

TEST_F(TerrainLevels, TheyTellNothingOfAMissingTileNorBeforeTheyAreFinished) {
  writeTerrainTile(folder, leaf0E1N, [](int, int) { return 2000; });
  const auto getHeight = [&](ChartPosition place, double density) {
    return TerrainHeights(folder / "", 9).getHeight(place, density);
  };
  const std::vector<double> densities = listDensities({0.5, 0.5});
  // cancelsAt is still 0, so no computed level gets finished; the measured tile answers at its own
  // density all the same.
  screen.isCancelling = true;
  rebuild();
  for (const double density : densities)
    EXPECT_EQ(getHeight({0.5, 0.5}, density).has_value(), density == densities[0]) << density;

  screen.isCancelling = false;
  rebuild();
  for (const double density : densities) {
    // The root's samples are a third of a degree apart, yet 0.001 degrees inside the edge the
    // height must be exact: unknown ground may not be blended into it.
    for (const ChartPosition& inside : {ChartPosition{0.5, 0.5}, {1, 0.5}, {0.001, 0.999}, {0.999, 0.001}})
      EXPECT_EQ(getHeight(inside, density), 2000) << density << " " << inside.longitude;
    for (const ChartPosition& beside : {ChartPosition{1.01, 0.5}, {0.5, 1}, {0.5, -0.01}, {-0.01, 0.5}})
      EXPECT_FALSE(getHeight(beside, density)) << density << " " << beside.longitude;
  }
}

TEST_F(TerrainLevels, ADamagedTileIsMissingInAllOfThemAndIsToldOnce) {
  for (const int id : {leaf0E1N, leaf359E1N}) writeTerrainTile(folder, id, [](int, int) { return 2000; });
  writeTerrainTile(folder, leaf0E0N, [](int, int) { return -32768; });  // nobody has measured it
  const std::string path = folder / (std::to_string(leaf359E1N) + ".terr"), sound = readFile(path);
  writeFile(path, sound.substr(0, sound.size() / 2));
  writeFile(folder / "dirty.ini", "dirty = 1\n");
  TerrainManager terrain(*this, folder.path(), true);
  EXPECT_EQ(unreadable, std::vector{leaf359E1N});
  Receiver receiver;
  HeightProfile profile;
  // This place is in the damaged tile, so the worker comes upon the file as well, and the count
  // must stay at 1.
  profile.positions = {{359.5, 0.5}};
  profile.sampleArea = 0.001;
  terrain.requestHeightProfile(&receiver, profile);
  ASSERT_TRUE(updateTerrainUntil(terrain, [&] { return receiver.isAnswered; }));
  EXPECT_EQ(unreadable.size(), 1) << "told again by the worker";

  for (const double density : listDensities({0.5, 0.5})) {
    TerrainHeights heights(folder / "", 9);  // as after a restart
    EXPECT_EQ(heights.getHeight({0.0001, 0.5}, density), 2000) << density;
    for (const ChartPosition& unknown :
         {ChartPosition{359.9999, 0.5}, {359.5, 0.5}, {0.5, -0.0001}, {0.5, -0.5}})
      EXPECT_FALSE(heights.getHeight(unknown, density)) << density << " " << unknown.latitude;
  }
}

TEST_F(TerrainLevels, ThoseOfAnEarlierProgramAreComputedAnewOnce) {
  writeTerrainTile(folder, leaf0E1N, [](int, int) { return 2000; });
  rebuild();
  // Replaces the computed root but leaves the dirty flag off, so the root's content alone must
  // give the old levels away.
  writeTerrainTile(folder, 0, [](int, int) { return 0; });  // without a void
  for (int start = 0; start < 3; ++start) TerrainManager(*this, folder.path(), true);
  // One is the rebuild above, the other belongs to the first of the three starts; the later two
  // find nothing to do.
  EXPECT_EQ(rebuilds, 2);
  EXPECT_EQ(TerrainHeights(folder / "", 9).getHeight({0.5, 0.5}, 0.0001), 2000);
  EXPECT_FALSE(isTerrainDirty(folder / ""));
}

TEST_F(TerrainLevels, OutdatedOnesStayInUseUntilAllNewOnesAreThere) {
  constexpr double ofWholeWorld = 0.0001;
  const auto getHeight = [&](double density) {
    return TerrainHeights(folder / "", 9).getHeight({0.5, 0.5}, density);
  };
  writeTerrainTile(folder, leaf0E1N, [](int, int) { return 2000; });
  rebuild();
  for (const int firstSample : {0, -32768}) {  // of the last two programs
    // The old root says 1999 and a new one 2000, so the height tells which of them is in use.
    writeTerrainTile(folder, 0, [=](int row, int column) { return row + column == 0 ? firstSample : 1999; });
    // A folder that is not empty takes the name of a level 1 tile, so that file can't be written
    // and the rebuild fails.
    const std::string next = folder / (std::to_string(TerrainNode::at(1, {0.5, 0.5}).getId()) + ".terr");
    std::filesystem::remove(next);
    std::filesystem::create_directories(next + "/in the way");
    timesKept = 0;
    TerrainManager(*this, folder.path(), true);
    EXPECT_EQ(timesKept, 1);
    EXPECT_EQ(getHeight(ofWholeWorld), 1999);
    std::filesystem::remove_all(next);

    screen.isCancelling = true;
    // Cancelled at 0, the old root still answers. Cancelled at 0.9, the new one is in place
    // already, but the next start must still rebuild.
    for (const double part : {0.0, 0.9}) {  // before the first one and before the last edges
      screen.cancelsAt = part;
      rebuilds = 0;
      TerrainManager(*this, folder.path(), true);
      EXPECT_EQ(rebuilds, 1);
      EXPECT_EQ(getHeight(ofWholeWorld), part == 0 ? 1999 : 2000);
    }
    screen.isCancelling = false;
    // rebuilds stands at 1 from the last cancelled start. The first start here completes the work
    // and makes it 2, the second adds nothing.
    for (int start = 0; start < 2; ++start) TerrainManager(*this, folder.path(), true);
    EXPECT_EQ(rebuilds, 2);
    for (const double density : listDensities({0.5, 0.5})) EXPECT_EQ(getHeight(density), 2000) << density;
  }
  EXPECT_EQ(failures + cancellations, 0) << "told that terrain is missing";
}

TEST_F(TerrainLevels, ACancelledOrFailedRebuildIsTriedAgainAtTheNextStart) {
  writeTerrainTile(folder, 27787, [](int, int) { return 1; });
  screen.isCancelling = true;
  rebuild();
  EXPECT_TRUE(isTerrainDirty(folder / ""));
  EXPECT_FALSE(load({0, 100}, {400, -100}));
  EXPECT_EQ(cancellations, 1);

  screen.isCancelling = false;
  // 27778 is one of the levels above tile 27787, and the folder blocks its file. The flag is left
  // from the cancelled rebuild, so the constructor tries again by itself.
  std::filesystem::create_directories(folder / "27778.terr/in the way");
  TerrainManager terrain(*this, folder.path(), true);
  EXPECT_TRUE(isTerrainDirty(folder / ""));
  EXPECT_EQ(failures, 1);
  EXPECT_FALSE(terrain.isThreadPaused());

  std::filesystem::remove_all(folder / "27778.terr");
  // With false nothing is rebuilt although the flag is set: the count stays at the cancelled and
  // the failed attempt. The first call with true succeeds and clears the flag, so the second does
  // nothing.
  terrain.rebuildLevelsIfDirty(false);
  EXPECT_EQ(rebuilds, 2);
  terrain.rebuildLevelsIfDirty(true);
  terrain.rebuildLevelsIfDirty(true);
  EXPECT_EQ(rebuilds, 3);
  EXPECT_EQ(failures, 1);
}

TEST(TerrainIndex, IsReadWhateverItsVersionAndItsEmptyLines) {
  const TempFolder folder;
  // Without the empty lines, the first line is the version, then come the heading, the ids and the
  // closing line. An id that is no number becomes 0 and keeps its place.
  writeFile(folder / "common.ti", "\n1\n\nheading\n26\nx\n27\nthe end");
  const TerrainIndex index = parseTerrainIndex(folder / "common.ti");
  EXPECT_EQ(index.heading, "heading");
  EXPECT_EQ(index.ids, (std::vector{26, 0, 27}));
  EXPECT_EQ(index.closing, "the end");
}

}  // namespace
