/*
 * Checks that raster charts reuse their images, keep a bounded number of textures and don't pile
 * up images while a coarser chart is built. A shared fixture writes copies of one small picture as
 * leaves and tiles into a test chart's folder and then reloads the chart. Images arrive only when
 * the loader is updated, so the benchmarks ask for them, wait, and ask again.
 */
#include <benchmark/benchmark.h>

#include "HeapMemory.h"
#include "chart/FileChart.h"
#include "chart/raster/BgFile.h"
#include "chart/tiles/OSMTileIndex.h"
#include "core/images/ConcurrentImageLoader.h"
#include "core/time/Timing.h"
#include "support/Devices.h"
#include "support/TestChart.h"

namespace {

// A raster chart with `count` leaves and as many tiles, all with the same small image.
struct Rasters {
  explicit Rasters(std::size_t count) {
    leaves = chart->getOverlappingLeaves({0.1, 15.9}, {15.9, 0.1});
    // The box must hold at least `count` leaves. resize would pad a shorter list with zeros, and
    // two leaves would then want the same file.
    leaves.resize(count);
    const std::string folder = chart.setup.imagesFolder, image = chart.folder / "image.png";
    std::filesystem::create_directories(folder + "V_Backgrounds");
    std::filesystem::create_directories(folder + "tiles/10/0");
    const auto picture =
        engine::Ref<irr::video::IImage>::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, {64, 64}));
    picture->fill(0xFF336699);
    driver->writeImageToFile(picture.get(), image.c_str());
    for (std::size_t i = 0; i < count; ++i) {
      std::filesystem::copy(image, folder + "V_Backgrounds/vfr_" + std::to_string(leaves[i]) + ".png");
      std::filesystem::copy(image, folder + "tiles/10/0/" + std::to_string(i) + ".png");
    }
    writeBgFile(folder + "V.bg", {"V", IArea::VFR, false, leaves});
    chart.setup.device = device.get();
    chart.setup.imageLoader = &loader;
    // Comes last, when the files are written and the setup has its device and loader.
    chart.reload();
  }
  void letImagesCome() {
    bool isLastThere = false;
    // This request comes after all others, and its arrival ends the wait. It thus counts on the
    // earlier images being there by then.
    loader.loadImage(chart.folder / "image.png", [&](auto) { isLastThere = true; });
    for (; !isLastThere; delay(1)) loader.update();
  }
  // Asks for a tile with each leaf but returns only the leaves' textures. The number of textures
  // so far serves as the tile's index, matching the file names 0, 1, 2 and so on.
  std::vector<irr::video::ITexture*> askForAll() {
    std::vector<irr::video::ITexture*> textures;
    for (const int leaf : leaves) {
      chart->getTileTexture({0, std::uint32_t(textures.size()), 10});
      textures.push_back(chart->getTexture(IArea::VFR, leaf));
    }
    return textures;
  }

  // The order matters: the driver and the loader are made from the device, and the chart, declared
  // after the loader, is destroyed before it.
  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice();
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  ConcurrentImageLoader loader{device.get()};
  TestChart chart = TestChart::empty();
  std::vector<int> leaves;
};

void stillViewOfRasterCells(benchmark::State& state) {
  Rasters rasters(80);
  rasters.askForAll();
  rasters.letImagesCome();
  // The first round only starts the loading. This one, after the images have come, gives the
  // textures that must stay the same.
  const auto textures = rasters.askForAll();
  for (auto _ : state)
    if (rasters.askForAll() != textures || std::ranges::count(textures, nullptr) > 0)
      state.SkipWithError("an image is loaded again");
}
BENCHMARK(stillViewOfRasterCells)->Unit(benchmark::kMicrosecond)->Iterations(1000);

void texturesAfterAThousandCellsAndTiles(benchmark::State& state) {
  Rasters rasters(1000);
  const irr::u32 before = rasters.driver->getTextureCount();
  for (auto _ : state) {
    rasters.askForAll();
    rasters.letImagesCome();
  }
  const double held = state.counters["textures"] = rasters.driver->getTextureCount() - before;
  // 1000 leaves and 1000 tiles were asked for, and at most 400 textures may remain.
  if (held > 80 + 320) state.SkipWithError("the driver holds more than the caches");
}
BENCHMARK(texturesAfterAThousandCellsAndTiles)->Unit(benchmark::kMillisecond)->Iterations(1);

// Measures the heap's size before each cell.
struct MeasuringHost : TestChartHost {
  struct Screen : IProgressScreen {
    explicit Screen(std::vector<double>& heap) : heap(heap) {}
    bool renderAll(const std::wstring&, double) override {
      heap.push_back(heapBytes());
      return false;
    }
    // Refers to the host's list, because the screen belongs to the chart's code and the numbers
    // are needed after it is gone.
    std::vector<double>& heap;
  };
  std::unique_ptr<IProgressScreen> openProgress(Cancel) override { return std::make_unique<Screen>(heap); }
  std::vector<double> heap;
};

void rasterPyramid(benchmark::State& state) {
  Rasters rasters(std::size_t(state.range()));
  const std::string folder = rasters.chart.setup.imagesFolder;
  writeFile(folder + "V_Backgrounds/dirty.ini", "dirty = 1\n");
  MeasuringHost host;
  // Building the chart is the work that is measured. Its result is read from the file afterwards.
  for (auto _ : state) FileChart chart(rasters.chart.setup, host);
  const std::vector<int> written = parseBgFile(folder + "VCommon.bg").cells;
  const double growth = state.counters["growthKB"] = (std::ranges::max(host.heap) - host.heap.front()) / 1000;
  state.counters["images"] = double(written.size());
  // The heap is noted once for each progress call. If a cell were reported twice, there would be
  // more notes than distinct cells.
  if (std::set(written.begin(), written.end()).size() != host.heap.size())
    state.SkipWithError("a cell is written twice");
  // The limit is the same for 20 and 200 leaves, so memory must not grow with their number.
  if (growth > 200) state.SkipWithError("images stay in memory");
}
BENCHMARK(rasterPyramid)->Arg(20)->Arg(200)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
