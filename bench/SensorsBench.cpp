/*
 * Measures the sensor manager's update with many traffic targets near the own aircraft: how its
 * time grows with their number, how long it takes with 400, and whether it leaves memory behind.
 * All three use a flight whose position, altitude, heading and traffic are put before the first
 * update.
 */
#include <malloc.h>

#include "Growth.h"
#include "core/time/Timing.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "support/OneSensor.h"

namespace {

// Every target is near enough to be warned of.
Traffic_Data traffic(int count) {
  Traffic_Data data;
  for (int i = 0; i < count; ++i) {
    TrafficElement& target = data.targets[std::uint32_t(i)];
    target.icaoAddress = std::uint32_t(i);
    target.position = {8 + i * 1e-5, 47.005};
    target.altitudeFeet = 3000;
    target.name = "D-" + std::to_string(i);
  }
  return data;
}

struct Flight : OneSensor {
  explicit Flight(int targets) {
    get().put(Position_Data(8, 47, 1));
    get().put(Altitude_Data(1000, 1));
    get().put(Heading_Data(90, 1));
    get().put(traffic(targets));
    manager.setOwnAircraft("D-EABC", 1000);
  }
};

void twiceTheTraffic(benchmark::State& state) {
  Flight few(200), many(400);
  measureGrowth(
      state, 2.5, [&](int scale) { (scale == 1 ? few : many).manager.Update(); }, 2);
}
BENCHMARK(twiceTheTraffic)->Unit(benchmark::kMicrosecond);

void updateWith400Targets(benchmark::State& state) {
  Flight flight(400);
  const double begin = getSecs();
  for (auto _ : state) flight.manager.Update();
  const double seconds = (getSecs() - begin) / double(state.iterations());
  // A frame thus counts as 36 ms.
  constexpr double tenthOfAFrame = 0.0036;
  if (seconds > tenthOfAFrame) state.SkipWithError("an update takes over a tenth of a frame");
}
BENCHMARK(updateWith400Targets)->Unit(benchmark::kMicrosecond);

void memoryOver10000Frames(benchmark::State& state) {
  Flight flight(0);
  ISensorData& seen = *flight.get().getData(ISensorData::TRAFFIC);
  const auto fly = [&](int frames) {
    for (int frame = 0; frame < frames; ++frame) {
      Traffic_Data changed = traffic(frame % 50);
      // Goes through the serialized form, so that reading and writing the traffic are checked for
      // leftovers too.
      seen.deserialize(changed.serialize());
      flight.manager.Update();
    }
    return double(mallinfo2().uordblks);
  };
  for (auto _ : state) {
    // The first 1000 frames warm up. Both flights end with 49 targets, since 999 % 50 and 9999 %
    // 50 are both 49, so the two heap sizes are comparable. Even one byte lost per frame would add
    // 10,000 and exceed the limit.
    const double before = fly(1000), after = fly(10000);
    state.counters["grownBytes"] = after - before;
    if (after > before + 1000) state.SkipWithError("frames leave memory behind");
  }
}
BENCHMARK(memoryOver10000Frames)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
