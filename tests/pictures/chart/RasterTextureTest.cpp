/*
 * Writes a small picture and its list into a chart folder, lets the image loader bring it in as a
 * texture, draws it and then empties the chart's cache. The device and the loader are declared
 * before the chart, which holds pointers to both, so they outlive it.
 */
#include "chart/raster/BgFile.h"
#include "core/images/ConcurrentImageLoader.h"
#include "support/Devices.h"
#include "support/Pictures.h"
#include "support/Program.h"
#include "support/TestChart.h"

TEST(RasterTexture, IsDrawnNorthUpAndLeavesTheDriverEvenWhenItWasDrawnLast) {
  const auto device = createWindowDevice();
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  ConcurrentImageLoader loader(device.get());
  auto chart = TestChart::empty();
  std::filesystem::create_directories(chart.setup.imagesFolder + "V_Backgrounds");
  const auto image = engine::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {32, 32}));
  image->fill(0xFF0000FF);
  // Just the upper left quarter is red. An upside-down picture would show red at (8, 24) instead
  // of (8, 8).
  for (irr::u32 i = 0; i < 16 * 16; ++i) image->setPixel(i % 16, i / 16, 0xFFFF0000);
  driver->writeImageToFile(image.get(), (chart.setup.imagesFolder + "V_Backgrounds/vfr_7.png").c_str());
  writeBgFile(chart.setup.imagesFolder + "V.bg", {"V", IArea::VFR, false, {7}});
  chart.setup.device = device.get();
  chart.setup.imageLoader = &loader;
  chart.reload();

  // Counted before the chart's texture is loaded, so that the same number at the end proves its
  // removal.
  const irr::u32 textures = driver->getTextureCount();
  ASSERT_TRUE(waitUntil([&] { return loader.update(), chart->getTexture(IArea::VFR, 7) != nullptr; }));
  const auto frame = drawFrame(device.get(), 0xFF000000, [&] {
    driver->draw2DImage(chart->getTexture(IArea::VFR, 7), {0, 0});
  });
  EXPECT_TRUE(shows(*frame, {{8, 8, 0xFF0000}, {24, 8, 0x0000FF}, {8, 24, 0x0000FF}}));
  chart->deleteCache();
  EXPECT_EQ(driver->getTextureCount(), textures);
}
