/*
 * Sends GDL90 frames to a parser and, over a local UDP port, to a whole sensor, and fails when
 * time, allocations or memory pass a limit. The device sends first and the sensor then reads in
 * its update.
 */
#include <random>

#include "Allocations.h"
#include "Growth.h"
#include "ResidentMemory.h"
#include "devices/gdl90/GDL90Sensor.h"
#include "support/GDL90Device.h"
#include "support/PanelFixture.h"

namespace {

// The order of the members matters: the port must be known before the sensor and the device are
// built with it, and the context before the sensor.
struct Receiver {
  TestPanelContext context{createNullDevice()};
  const int port = freeUdpPort();
  GDL90Sensor sensor{context, {.port = std::uint16_t(port)}, GDL90Flavor::GENERIC};
  GDL90Device device{port};
};

void parseTenTimesTheBytes(benchmark::State& state) {
  const Bytes frames[] = {gdl90::frame(Bytes(6000, std::byte(1))), gdl90::frame(Bytes(60000, std::byte(1)))};
  GDL90Parser parser;
  measureGrowth(state, 12, [&](int scale) {
    // The parser is built outside, so just what parsing itself allocates counts, and a single
    // allocation fails.
    const std::size_t before = allocationCount();
    for (const std::byte byte : frames[scale > 1]) benchmark::DoNotOptimize(parser.parse(byte));
    if (allocationCount() != before) state.SkipWithError("allocates");
  });
}
BENCHMARK(parseTenTimesTheBytes);

void receiverWith400Targets(benchmark::State& state) {
  Receiver receiver;
  std::vector<Bytes> reports;
  for (int i = 0; i < 400; ++i)
    reports.push_back(gdl90::traffic({.longitude = 8, .latitude = 47, .address = i}));
  double shortest = 1;
  for (auto _ : state) {
    receiver.device.send(reports);
    shortest = std::min(shortest, secondsOf([&] { receiver.sensor.Update(); }));
  }
  state.counters["updateMs"] = shortest * 1000;
  // A frame lasts 36 ms here, the same step as in the memory benchmark below.
  if (shortest > 0.0036) state.SkipWithError("takes more than a tenth of a frame");
}
BENCHMARK(receiverWith400Targets);

void receiverMemoryOver100000Frames(benchmark::State& state) {
  Receiver receiver;
  std::mt19937 random(1);
  double now = 0;
  const auto fly = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      const Bytes noise = image(random(), random());
      // The shift leaves 24 bits for the address, so nearly each frame brings a new target. The
      // noise comes twice, once wrapped as an uplink and once bare.
      receiver.device.send({gdl90::traffic({.address = int(random() >> 8)}), gdl90::uplink(noise), noise});
      receiver.sensor.updateAt(now += 0.036);
    }
    return residentMegabytes();
  };
  for (auto _ : state) {
    const double before = fly(2000);
    // The first 2000 frames, 72 seconds, set the level. The 100000 after them are an hour of
    // flight.
    state.counters["grownMB"] = fly(100000) - before;
    if (state.counters["grownMB"] > 0.5) state.SkipWithError("memory grows");
  }
}
BENCHMARK(receiverMemoryOver100000Frames)->Iterations(1);

}  // namespace
