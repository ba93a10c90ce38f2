#pragma once

#include <benchmark/benchmark.h>

#include <utility>

#include "ResidentMemory.h"
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "app/StandardConfig.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/Program.h"

// Does the work again and again in the whole program with its standard pages, and fails when that leaves
// memory or textures behind. The first times fill what is kept for good.
template <class Work>
void measureLeftovers(benchmark::State& state, int firstTimes, int times, Work work) {
  const ProgramHome home;
  createStandardConfig(buildFolder() + "media/defaults/").save(home / "data/config.ini");
  const auto device = createWindowDevice(1280, 720);
  Context context(device.get(), (home / "velmora").c_str());
  FrameLoop loop(context);
  const auto repeat = [&](int count) {
    for (int i = 0; i < count; ++i) {
      work(context);
      loop.runFrame();
    }
    return std::pair(residentMegabytes(), device->getVideoDriver()->getTextureCount());
  };
  for (auto _ : state) {
    const auto [memoryBefore, texturesBefore] = repeat(firstTimes);
    const auto [memory, textures] = repeat(times);
    state.counters["beforeMB"] = memoryBefore;
    state.counters["afterMB"] = memory;
    state.counters["textures"] = textures;
    if (memory > memoryBefore + 1 || textures != texturesBefore)
      state.SkipWithError("something is left behind");
  }
}
