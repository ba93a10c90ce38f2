#include <benchmark/benchmark.h>

#include "ResidentMemory.h"
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "app/StandardConfig.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/Program.h"

// Through all standard pages again and again.
static void turningPages(benchmark::State& state) {
  const ProgramHome home;
  createStandardConfig(buildFolder() + "media/defaults/").save(home / "data/config.ini");
  const auto device = createWindowDevice(1280, 720);
  Context context(device.get(), (home / "velmora").c_str());
  FrameLoop loop(context);
  const auto turn = [&](int times) {
    for (int i = 0; i < times; ++i) {
      context.getPanelManager().nextPage();
      loop.runFrame();
    }
    return std::pair(residentMegabytes(), device->getVideoDriver()->getTextureCount());
  };
  for (auto _ : state) {
    const auto [memoryBefore, texturesBefore] = turn(80);
    const auto [memory, textures] = turn(1000);
    state.counters["beforeMB"] = memoryBefore;
    state.counters["afterMB"] = memory;
    state.counters["textures"] = textures;
    if (memory > memoryBefore + 1 || textures != texturesBefore)
      state.SkipWithError("turned pages leave something behind");
  }
}
BENCHMARK(turningPages)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);
