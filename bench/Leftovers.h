#pragma once

#include <benchmark/benchmark.h>

#include <utility>

#include "ResidentMemory.h"
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "app/StandardConfig.h"
#include "support/Paths.h"
#include "support/Program.h"

// Draws until the worker threads have finished.
inline void letRest(FrameLoop& loop) {
  constexpr int frames = 30;
  for (int i = 0; i < frames; ++i) loop.runFrame();
}

// Repeats the work in the whole program with its standard pages, and fails if it leaves textures behind, or
// memory as `readMegabytes` measures it. The first runs don't count, since they fill what is kept for good.
template <class Work>
void measureLeftovers(benchmark::State& state, int firstTimes, int times, Work work,
                      double (*readMegabytes)() = residentMegabytesInUse) {
  const ProgramHome home;
  createStandardConfig(buildFolder() + "media/defaults/").save(home / "data/config.ini");
  const auto device = createWindowWithoutRenderThreads();
  Context context(device.get(), (home / "velmora").c_str());
  FrameLoop loop(context);
  const auto repeat = [&](int count) {
    for (int i = 0; i < count; ++i) {
      work(context);
      loop.runFrame();
    }
    letRest(loop);
    return std::pair(readMegabytes(), device->getVideoDriver()->getTextureCount());
  };
  for (auto _ : state) {
    const auto [memoryBefore, texturesBefore] = repeat(firstTimes);
    const auto [memory, textures] = repeat(times);
    state.counters["beforeMB"] = memoryBefore;
    state.counters["afterMB"] = memory;
    state.counters["textures"] = textures;
    if (memory > memoryBefore + 1 || textures != texturesBefore)
      state.SkipWithError(("left behind: " + std::to_string(memory - memoryBefore) + " MB and " +
                           std::to_string(int(textures - texturesBefore)) + " textures")
                              .c_str());
  }
}
