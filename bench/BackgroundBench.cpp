// Speeds of the work that is done beside the main thread.
#include <benchmark/benchmark.h>

#include <filesystem>

#include "core/images/ConcurrentImageLoader.h"
#include "core/threads/ThreadPool.h"
#include "core/time/Timing.h"
#include "support/Devices.h"
#include "support/Program.h"

namespace {

long threadCount() {
  return std::distance(std::filesystem::directory_iterator("/proc/self/task"),
                       std::filesystem::directory_iterator());
}

void threadPools(benchmark::State& state) {
  const long before = threadCount();
  for (auto _ : state) ThreadPool(4).startThreadedFunction([] {});
  // The last threads may still be ending.
  if (!waitUntil([&] { return threadCount() <= before; })) state.SkipWithError("pools leave threads behind");
}
BENCHMARK(threadPools)->Unit(benchmark::kMicrosecond)->UseRealTime()->Iterations(100);

// Pictures of the map are loaded while frames are drawn: no frame may wait long for them. The best of several
// runs counts.
void picturesInTheBackground(benchmark::State& state) {
  const TempFolder folder;
  const auto device = createWindowDevice(1280, 720);
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  constexpr int pictures = 50;
  const auto image =
      engine::Ref<irr::video::IImage>::adopt(driver->createImage(irr::video::ECF_R8G8B8, {512, 512}));
  for (int i = 0; i < pictures; ++i)
    driver->writeImageToFile(image.get(), (folder / (std::to_string(i) + ".png")).c_str());

  double longest = 1;
  for (auto _ : state) {
    ConcurrentImageLoader loader(device.get());
    int loaded = 0;
    double longestNow = 0;
    for (int i = 0; i < pictures; ++i)
      loader.loadTexture(folder / (std::to_string(i) + ".png"), [&](irr::video::ITexture* texture) {
        ++loaded;
        driver->removeTexture(texture);
      });
    while (loaded < pictures) {
      const double begin = getSecs();
      loader.update();
      longestNow = std::max(longestNow, getSecs() - begin);
      delay(10);
    }
    longest = std::min(longest, longestNow);
  }
  state.counters["longestMs"] = longest * 1000;
  if (longest > 0.015) state.SkipWithError("pictures hold up a frame");
}
BENCHMARK(picturesInTheBackground)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);

}  // namespace
