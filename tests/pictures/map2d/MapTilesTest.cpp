// Map tiles under the chart. At 640 pixels a degree the map takes those of zoom 10 or 11.
#include <gtest/gtest.h>

#include "chart/tiles/TileCover.h"
#include "core/images/ConcurrentImageLoader.h"
#include "support/MapApp.h"
#include "support/Program.h"

namespace {

constexpr int sea = 0xAAD3DF, eastern = 0xC04000, western = 0x0040C0;

struct TiledMap : testing::TestWithParam<double>, MapApp {
  TiledMap() {
    setChart({});
    testChart->setup.device = device.get();
    testChart->setup.imageLoader = &loader;
    testChart->reload();
    chart = testChart->getChart();
    style2D = Style2D::LIGHT_TILES;
  }
  // Stores tiles round that point of the equator, with one colour on each side of its meridian.
  void storeTiles(double longitude) {
    irr::video::IVideoDriver* driver = device->getVideoDriver();
    const auto image = engine::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {8, 8}));
    const auto store = [&](const OSMTileIndex& tile) {
      const std::filesystem::path path = testChart->setup.imagesFolder + "tiles/" + tile.getFileName();
      std::filesystem::create_directories(path.parent_path());
      const bool isEast = std::remainder(tile.getNWCorner().longitude - longitude, 360) >= 0;
      image->fill(0xFF000000 | (isEast ? eastern : western));
      driver->writeImageToFile(image.get(), path.c_str());
    };
    runForEachTile(store, {longitude - 1, 1}, {longitude + 1, -1}, 11);
  }
  // Whether every pixel of the areas has its colour, which shows that there is no seam.
  bool isFilled(const std::vector<std::pair<irr::core::recti, int>>& areas) {
    return waitUntil([&] {
      loader.update();
      const auto image = look();
      for (const auto& [area, colour] : areas)
        for (int y = area.UpperLeftCorner.Y; y < area.LowerRightCorner.Y; ++y)
          for (int x = area.UpperLeftCorner.X; x < area.LowerRightCorner.X; ++x)
            if (pixel(*image, x, y) != colour) return false;
      return true;
    });
  }

  ConcurrentImageLoader loader{device.get()};
};

INSTANTIATE_TEST_SUITE_P(, TiledMap, testing::Values(0, 180));

TEST_P(TiledMap, ShowsTheSeaWithoutAFileAndTilesWithoutSeams) {
  fly({GetParam(), 0}, 30);
  loadMaps();
  EXPECT_TRUE(isFilled({{{60, 50, 340, 380}, sea}, {{460, 50, 740, 380}, sea}}));
  const auto waitForLoader = [&] {  // the loader works in order
    bool isDone = false;
    loader.loadImage("", [&](auto) { isDone = true; });
    return waitUntil([&] { return loader.update(), isDone; });
  };
  ASSERT_TRUE(waitForLoader());
  storeTiles(GetParam());
  runFrame();
  ASSERT_TRUE(waitForLoader());
  EXPECT_TRUE(shows(*look(), {{200, 200, sea}})) << "a resting map doesn't look for missing files again";
  chart->forgetTileTextures();
  EXPECT_TRUE(isFilled(
      {{{60, 50, 340, 380}, western}, {{460, 50, 740, 380}, eastern}, {{395, 50, 400, 180}, western}}));

  tap(20, 420);  // track up: the meridian runs from the aircraft at 400, 340 to 232, 50
  EXPECT_TRUE(isFilled(
      {{{60, 50, 225, 380}, western}, {{460, 50, 740, 380}, eastern}, {{330, 50, 460, 200}, eastern}}));
}

}  // namespace
