#include <gtest/gtest.h>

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
  struct Screen : IProgressScreen {
    bool renderAll(const std::wstring&, double) override { return isCancelling; }
    bool isCancelling = false;
  };
  std::unique_ptr<IProgressScreen> openProgressScreen() override {
    ++rebuilds;
    return std::make_unique<Screen>(screen);
  }
  void OnTerrainRebuildFailed(bool isCancelled) override { ++(isCancelled ? cancellations : failures); }

  void rebuild() {
    writeFile(folder / "dirty.ini", "dirty = 1\n");
    TerrainManager(*this, folder.path(), true);
  }
  std::unique_ptr<HeightGrid> load(ChartPosition northWest, ChartPosition southEast) {
    return loadGrid(folder / "", findFittingNode({}, northWest, southEast).value_or(TerrainNode()));
  }

  TempFolder folder;
  Screen screen;
  int rebuilds = 0, failures = 0, cancellations = 0;
};

TEST_F(TerrainLevels, ALevelAveragesItsChildrenWithoutTheirVoids) {
  writeTerrainTile(folder, 27787, [](int row, int column) {
    if (row == 0) return column == 0 || column == 2 || column == 3 ? -32768 : 2000;
    return row == 1 ? -column : 400;
  });
  const std::string tile = readFile(folder / "27787.terr");
  rebuild();

  const auto parent = load({8, 49}, {10, 48});
  EXPECT_EQ(parent->at(0, 600), 2000);
  EXPECT_EQ(parent->at(0, 601), 0);
  EXPECT_EQ(parent->at(1, 601), -3);
  EXPECT_EQ(parent->at(500, 599), 0);
  EXPECT_EQ(load({0, 100}, {400, -100})->at(309, 28), 400);
  EXPECT_EQ(readFile(folder / "common.ti"), "0\nN/A\n27785\n27778\n27751\n27697\n26631\n0\nN/A");
  EXPECT_EQ(readFile(folder / "27787.terr"), tile);
  EXPECT_FALSE(isTerrainDirty(folder / ""));

  std::filesystem::remove(folder / "27787.terr");
  rebuild();
  EXPECT_TRUE(listTiles(folder / "").empty());
}

TEST_F(TerrainLevels, NeighboursShareTheirEdgesAlsoAtLongitude0) {
  writeTerrainTile(folder, leaf0E1N, [](int, int) { return 100; });
  writeTerrainTile(folder, leaf359E1N, [](int, int) { return 200; });
  writeTerrainTile(folder, leaf0E0N, [](int, int) { return 300; });
  rebuild();

  EXPECT_EQ(load({0, 1}, {2, 0})->at(1200, 10), 300);
  const auto western = load({352, 4}, {360, 0});
  EXPECT_EQ(western->at(1000, 1199), 200);
  EXPECT_EQ(western->at(1000, 1200), 100);
  EXPECT_EQ(western->at(1200, 1200), 300);
  const auto root = load({0, 100}, {400, -100});
  for (const int column : {0, 1080, 1081}) EXPECT_EQ(root->at(597, column), 100);
}

TEST_F(TerrainLevels, TheyTellNothingOfAMissingTileNorBeforeTheyAreFinished) {
  writeTerrainTile(folder, leaf0E1N, [](int, int) { return 2000; });
  constexpr double ofTile = 1000, ofLevel = 50, ofRoot = 0.001;
  const auto getHeight = [&](ChartPosition place, double density) {
    return TerrainHeights(folder / "", 9).getHeight(place, density);
  };
  screen.isCancelling = true;
  rebuild();
  EXPECT_EQ(getHeight({0.5, 0.5}, ofTile), 2000);
  for (const double density : {ofLevel, ofRoot}) EXPECT_FALSE(getHeight({0.5, 0.5}, density)) << density;

  screen.isCancelling = false;
  rebuild();
  for (const double density : {ofTile, ofLevel, ofRoot}) {
    EXPECT_GT(getHeight({0.5, 0.5}, density).value_or(0), 400) << density;
    for (const ChartPosition& beside : {ChartPosition{1.01, 0.5}, {0.5, 1}, {0.5, -0.01}, {-0.01, 0.5}})
      EXPECT_FALSE(getHeight(beside, density)) << density << " " << beside.longitude;
    EXPECT_TRUE(getHeight({1, 0.5}, density)) << "the tile's own edge";
  }
}

TEST_F(TerrainLevels, ACancelledOrFailedRebuildIsTriedAgainAtTheNextStart) {
  writeTerrainTile(folder, 27787, [](int, int) { return 1; });
  screen.isCancelling = true;
  rebuild();
  EXPECT_TRUE(isTerrainDirty(folder / ""));
  EXPECT_FALSE(load({0, 100}, {400, -100}));
  EXPECT_EQ(cancellations, 1);

  screen.isCancelling = false;
  std::filesystem::create_directories(folder / "27778.terr/in the way");
  TerrainManager terrain(*this, folder.path(), true);
  EXPECT_TRUE(isTerrainDirty(folder / ""));
  EXPECT_EQ(failures, 1);
  EXPECT_FALSE(terrain.isThreadPaused());

  std::filesystem::remove_all(folder / "27778.terr");
  terrain.rebuildLevelsIfDirty(false);
  EXPECT_EQ(rebuilds, 2);
  terrain.rebuildLevelsIfDirty(true);
  terrain.rebuildLevelsIfDirty(true);
  EXPECT_EQ(rebuilds, 3);
  EXPECT_EQ(failures, 1);
}

TEST(TerrainIndex, IsReadWhateverItsVersionAndItsEmptyLines) {
  const TempFolder folder;
  writeFile(folder / "common.ti", "\n1\n\nheading\n26\nx\n27\nthe end");
  const TerrainIndex index = parseTerrainIndex(folder / "common.ti");
  EXPECT_EQ(index.heading, "heading");
  EXPECT_EQ(index.ids, (std::vector{26, 0, 27}));
  EXPECT_EQ(index.closing, "the end");
}

}  // namespace
