/*
 * Draws 1,000 textured quads in one batch and checks that neither transforms nor memory are needed
 * again for each quad. With the automatic reset switched off, the transforms stay in place between
 * the draws, so the batch has to end with reset2DTransforms.
 */
#include <benchmark/benchmark.h>

#include "Allocations.h"
#include "gui/draw/Drawer2D.h"
#include "materials/MaterialManager.h"
#include "support/Devices.h"

using irr::core::recti;

static void drawQuads(Drawer2D& drawer, irr::video::ITexture* texture, int count) {
  for (int i = 0; i < count; ++i) {
    // Puts 40 quads in a row, with gaps of 2 pixels. Quad 41 is the second of the second row, at
    // 20, 19; 1,000 quads cover 25 rows.
    const int x = i % 40 * 20, y = i / 40 * 19;
    drawer.draw(texture, recti(x, y, x + 18, y + 17));
  }
}

// True when a world transform put in place after the first quad is still there after all the others.
static bool setsTransformsOnce(irr::video::IVideoDriver* driver, Drawer2D& drawer,
                               irr::video::ITexture* texture) {
  drawQuads(drawer, texture, 1);
  irr::core::matrix4 mark = driver->getTransform(irr::video::ETS_WORLD);
  // The changed element serves as a mark: if any later quad set the world transform again, the 0.5
  // would be overwritten.
  mark[3] = 0.5f;
  driver->setTransform(irr::video::ETS_WORLD, mark);
  drawQuads(drawer, texture, 999);
  const bool isUntouched = driver->getTransform(irr::video::ETS_WORLD)[3] == mark[3];
  drawer.reset2DTransforms();
  return isUntouched;
}

// Draws 1,000 quads in one batch. Clearing and showing the frame isn't measured.
static void quadsInABatch(benchmark::State& state) {
  const auto device = createWindowDevice();
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  Drawer2D::initStaticVars();
  Drawer2D drawer(device.get());
  drawer.setMaterialType(MaterialManager(device.get()).getMaterialType("Alpha"));
  drawer.setAutoResetTransformEnabled(false);
  irr::video::ITexture* texture = driver->addTexture({64, 64}, "picture");

  driver->beginScene(true, true, irr::video::SColor(0xFF000000));
  // This frame draws 1 + 999 quads, as many as a measured one, so buffers have reached their size
  // before allocations are counted.
  if (!setsTransformsOnce(driver, drawer, texture))
    state.SkipWithError("the transforms were set again within a batch");
  driver->endScene();

  std::size_t allocations = 0;
  for (auto _ : state) {
    state.PauseTiming();
    driver->beginScene(true, true, irr::video::SColor(0xFF000000));
    state.ResumeTiming();
    const std::size_t before = allocationCount();
    drawQuads(drawer, texture, 1000);
    drawer.reset2DTransforms();
    allocations += allocationCount() - before;
    state.PauseTiming();
    driver->endScene();
    state.ResumeTiming();
  }
  if (allocations) state.SkipWithError("drawing took memory after the first frame");
}
BENCHMARK(quadsInABatch)->Unit(benchmark::kMillisecond);
