/*
 * Checks how raster charts get from lists and image files to textures. A test writes lists and
 * pictures into the images folder, calls reload so that the chart reads them, and then asks for
 * textures by kind and cell or by tile. Images are loaded in the background, so a first request
 * returns null and the texture is there after letImagesCome. The later tests cover the pyramid,
 * the coarser images that a reload computes from the delivered ones while dirty.ini says so,
 * including a cancelled and a failed run.
 */
#include <gtest/gtest.h>

#include "chart/raster/BgFile.h"
#include "chart/tiles/OSMTileIndex.h"
#include "core/images/ConcurrentImageLoader.h"
#include "core/images/LoadImage.h"
#include "core/ini/IniFile.h"
#include "support/Devices.h"
#include "support/Program.h"
#include "support/TestChart.h"

namespace fs = std::filesystem;
using irr::video::ITexture;

namespace {

// Colours are written as alpha, red, green, blue; nothing is fully transparent.
constexpr irr::u32 red = 0xFFFF0000, green = 0xFF00FF00, blue = 0xFF0000FF, nothing = 0;

// Joins an empty chart to a real image loader on a device without a window. The chart knows no
// files until a test has written them and called reload.
class RasterChartsTest : public testing::Test {
 protected:
  RasterChartsTest() {
    chart.setup.device = device.get();
    chart.setup.imageLoader = &loader;
    // Two textures are fewer than the three cells some tests ask for, so the cache has to drop
    // one.
    chart.setup.textureCacheSize = 2;
    fs::create_directories(path(""));
  }

  std::string path(const std::string& name) const { return chart.setup.imagesFolder + name; }
  // Writes a picture with these colours in its upper and its lower half.
  void paint(const std::string& name, irr::u32 size = 2, irr::u32 north = red, irr::u32 south = red) {
    // createImage hands over a reference that the caller must drop; adopt leaves that to the Ref.
    const auto image =
        engine::Ref<irr::video::IImage>::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {size, size}));
    // i counts row by row: with size 2, pixels 0 and 1 are the northern row, 2 and 3 the southern.
    for (irr::u32 i = 0; i < size * size; ++i)
      image->setPixel(i % size, i / size, i / size < size / 2 ? north : south);
    fs::create_directories(fs::path(path(name)).parent_path());
    driver->writeImageToFile(image.get(), path(name).c_str());
  }
  // Writes what a vendor supplies: the list of the cells, marked as not common, and one picture
  // for each cell in the vendor's folder.
  void deliver(const std::string& vendor, const std::vector<int>& cells,
               IArea::RasterKind kind = IArea::VFR) {
    writeBgFile(path(vendor + getRasterKindName(kind) + ".bg"), {vendor, kind, false, cells});
    for (const int cell : cells)
      paint(vendor + "_Backgrounds/" + getRasterKindName(kind) + "_" + std::to_string(cell) + ".png");
  }
  void flag() { writeFile(path("V_Backgrounds/dirty.ini"), "dirty = 1\n"); }
  bool isFlagged() { return IniFile(path("V_Backgrounds/dirty.ini")).get("", "dirty") != "0"; }

  // Runs until all requested images have been delivered.
  void letImagesCome() {
    // The request for "none" is made last, and its callback comes even though there is no such
    // file. Once it has come, the earlier requests are answered too, provided that the loader
    // keeps their order.
    bool isLastThere = false;
    loader.loadImage(path("none"), [&](auto) { isLastThere = true; });
    ASSERT_TRUE(waitUntil([&] { return loader.update(), isLastThere; }));
  }
  // The file from which the cell's texture was made.
  std::string fileOf(int cell, IArea::RasterKind kind = IArea::VFR) {
    // The first call only places the request; the second, after loading, gets the texture. Without
    // one the result is empty.
    chart->getTexture(kind, cell);
    letImagesCome();
    const ITexture* texture = chart->getTexture(kind, cell);
    return texture ? std::string(texture->getName().getPath().c_str()).substr(path("").size()) : "";
  }
  int texturesHeld() const { return int(driver->getTextureCount() - texturesAtFirst); }

  // The order of these members matters: each is built from those above it, and the chart and the
  // loader are destroyed before the device they use.
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  irr::u32 texturesAtFirst = driver->getTextureCount();
  ConcurrentImageLoader loader{device.get()};
  TestChart chart = TestChart::empty();
};

}  // namespace

TEST_F(RasterChartsTest, ListsAreReadAndWrittenLineByLine) {
  writeBgFile(path("list"), {"V", IArea::IFR_LOW, true, {4, 9}});
  // The lines are vendor, a line without meaning, kind, common flag, cells, and a last line that
  // again means nothing.
  EXPECT_EQ(readFile(path("list")), "V\nPlaceholder\nifr\n1\n4\n9\nPlaceholder");
  // Blank lines are skipped and an unknown kind counts as high IFR. Of the cells, "abc" is read as
  // 0, -3 is left out, and the final 8 is dropped as the closing line.
  writeFile(path("list"), "\nV\n\nx\nother\n0\n12\n\nabc\n-3\n7\n8");
  const BgFile list = parseBgFile(path("list"));
  EXPECT_EQ(list.vendor, "V");
  EXPECT_EQ(list.kind, IArea::IFR_HIGH);
  EXPECT_FALSE(list.isCommon);
  EXPECT_EQ(list.cells, std::vector<int>({12, 0, 7}));
  writeFile(path("list"), "V\n");
  EXPECT_FALSE(parseBgFile(path("list")).kind);
}

TEST_F(RasterChartsTest, TheChosenVendorsImageIsTakenAndOthersFillHisGaps) {
  deliver("A", {7, 8});
  deliver("B", {7});
  deliver("B", {7}, IArea::IFR_HIGH);
  // A vendor name that leads out of the folder is refused: only two vendors are counted, and cell
  // 10, which no other list has, stays without a texture.
  writeBgFile(path("bad.bg"), {"../C", IArea::VFR, false, {10}});
  chart.setup.vendor = "B";
  chart.reload();
  EXPECT_EQ(chart->getVendorCount(), 2);
  EXPECT_EQ(chart->getTexture(IArea::VFR, 7), nullptr) << "no request waits for the disk";
  EXPECT_EQ(fileOf(7), "B_Backgrounds/vfr_7.png");
  EXPECT_EQ(fileOf(8), "A_Backgrounds/vfr_8.png");
  EXPECT_EQ(fileOf(7, IArea::IFR_HIGH), "B_Backgrounds/ifrh_7.png");
  EXPECT_EQ(fileOf(10) + fileOf(7, IArea::IFR_LOW) + fileOf(7, IArea::NO_BACKGROUND), "");
  // Number 0 is vendor A, whose own image of cell 7 must now replace B's.
  chart->setCurrentVendor(0);
  EXPECT_EQ(fileOf(7), "A_Backgrounds/vfr_7.png");
}

TEST_F(RasterChartsTest, TheDriverHoldsNoMoreThanTheCaches) {
  deliver("V", {7, 8, 10});
  paint("tiles/3/1/2.png");
  chart.reload();
  for (const int cell : {7, 8, 10, 7, 8, 10, 7}) chart->getTexture(IArea::VFR, cell);  // fills the cache
  chart->getTileTexture({1, 2, 3});
  letImagesCome();
  // Two cells, as many as the cache holds, and one tile.
  EXPECT_EQ(texturesHeld(), 3);
  EXPECT_EQ(fileOf(7), "V_Backgrounds/vfr_7.png");
  chart->deleteCache();
  // deleteCache drops the cells but leaves the tile.
  EXPECT_EQ(texturesHeld(), 1);
  EXPECT_TRUE(chart->getTileTexture({1, 2, 3}));

  chart->getTexture(IArea::VFR, 8);
  // The image of cell 8 arrives when the chart that asked for it is gone, and must not leave a
  // texture behind.
  chart.reload();  // while the image is being loaded
  letImagesCome();
  EXPECT_EQ(texturesHeld(), 0);
}

TEST_F(RasterChartsTest, AMissingImageIsAskedForOnce) {
  chart.reload();
  chart->getTileTexture({1, 2, 3});
  letImagesCome();
  paint("tiles/3/1/2.png");
  chart->getTileTexture({1, 2, 3});
  letImagesCome();
  // The picture exists by now, but the first failure is remembered.
  EXPECT_FALSE(chart->getTileTexture({1, 2, 3}));
}

TEST_F(RasterChartsTest, ThePyramidHasEachLeafInItsPlace) {
  // Cell 6 has the leaves 7 in the west and 8 in the east, and is the north-west quarter of cell 5.
  writeFile(path("V.bg"), "V\nx\nvfr\n0\n7\n\n8\n999999\nx");
  paint("V_Backgrounds/vfr_7.png", 6, red, green);
  paint("V_Backgrounds/vfr_8.png", 700, blue, nothing);
  flag();
  chart.reload();
  // The new list holds the ancestors of cells 7 and 8, from 6 up to 0. Cell 999999 is listed but
  // has no picture, and adds nothing.
  EXPECT_EQ(readFile(path("VCommon.bg")), "V\nPlaceholder\nvfr\n1\n6\n5\n4\n3\n2\n1\n0\nPlaceholder");
  ASSERT_EQ(chart.host.progress.size(), 7u);
  EXPECT_TRUE(chart.host.progress.back().ends_with(L"Processing level 7 of 7."));
  EXPECT_FALSE(isFlagged());
  EXPECT_EQ(fileOf(5), "V_Backgrounds/vfr_5.png");

  // Right and bottom are exclusive. Each leaf fills a half of cell 6, 256 wide and 512 high,
  // whether it had 6 or 700 pixels a side. Some areas begin one pixel after a seam, such as row
  // 257 instead of 256, so that scaling may blend the colours there.
  const struct {
    int cell, left, top, right, bottom;
    irr::u32 colour;
  } areas[] = {{6, 0, 0, 256, 256, red},         {6, 0, 256, 256, 512, green}, {6, 256, 0, 512, 256, blue},
               {6, 256, 257, 512, 512, nothing}, {5, 0, 0, 128, 128, red},     {5, 0, 129, 128, 256, green},
               {5, 257, 0, 512, 512, nothing}};
  for (const auto& area : areas) {
    const auto image =
        loadImage(device.get(), path("V_Backgrounds/vfr_" + std::to_string(area.cell) + ".png"));
    // Wrong pixels are counted first, so that a bad area gives one message instead of thousands.
    int wrong = 0;
    for (int y = area.top; y < area.bottom; ++y)
      for (int x = area.left; x < area.right; ++x) wrong += image->getPixel(x, y).color != area.colour;
    EXPECT_EQ(wrong, 0) << "area " << &area - areas;
  }
}

TEST_F(RasterChartsTest, ACancelledPyramidKeepsItsFlagAndTheDeliveredImages) {
  deliver("V", {7});
  // Left from an earlier run: the common list names 7, which is also delivered and must survive,
  // and 9, which was only computed and must go.
  writeBgFile(path("VCommon.bg"), {"V", IArea::VFR, true, {7, 9}});
  paint("V_Backgrounds/vfr_9.png");
  flag();
  // Level 1 still writes cell 6; the cancel comes before cell 5.
  chart.host.cancelAt = L"level 2";
  chart.reload();
  EXPECT_TRUE(isFlagged());
  EXPECT_TRUE(fs::exists(path("V_Backgrounds/vfr_7.png")) && fs::exists(path("V_Backgrounds/vfr_6.png")));
  for (const char* gone : {"VCommon.bg", "V_Backgrounds/vfr_9.png", "V_Backgrounds/vfr_5.png"})
    EXPECT_FALSE(fs::exists(path(gone))) << gone;

  // A fresh host no longer cancels and has an empty record of progress.
  chart.host = {};
  chart->updateRasterCharts(false);
  EXPECT_TRUE(chart.host.progress.empty());
  chart->updateRasterCharts(true);
  EXPECT_FALSE(isFlagged());
}

TEST_F(RasterChartsTest, APyramidThatCannotBeWrittenIsToldAndKeepsItsFlag) {
  deliver("V", {7});
  // A folder that is not empty takes the place of the image file, so it can be neither overwritten
  // nor simply removed.
  fs::create_directories(path("V_Backgrounds/vfr_5.png/in the way"));
  flag();
  chart.reload();
  EXPECT_TRUE(isFlagged());
  EXPECT_FALSE(fs::exists(path("VCommon.bg")));
  EXPECT_EQ(chart.host.told.size(), 1u);
}
