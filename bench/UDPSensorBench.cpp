/*
 * Checks that updating a UDP sensor returns at once when nothing has been sent to its socket.
 */
#include <benchmark/benchmark.h>

#include "core/time/Timing.h"
#include "sensors/udp/UDPSensor.h"
#include "support/NetworkDevice.h"
#include "support/Sensors.h"

static void updateWithAnEmptySocket(benchmark::State& state) {
  auto socket = CreateIpv4UDPSocket(false);
  socket->bind(freeUdpPort());
  MessagesOnScreen messages;
  UDPSensor sensor(std::move(socket), 0, 500, messages);
  double shortest = 1;
  for (auto _ : state) {
    const double begin = getSecs();
    sensor.Update();
    // The shortest call decides, because a wait for data would lengthen every one of them.
    shortest = std::min(shortest, getSecs() - begin);
  }
  if (shortest > 0.0001) state.SkipWithError("waits for data");
}
BENCHMARK(updateWithAnEmptySocket);
