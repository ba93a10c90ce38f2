/*
 * Checks that device connections stay cheap on the thread that updates them: over a long flight,
 * while idle, and when the other side doesn't answer. The devices are played by local sockets. The
 * time that the tested objects see is passed in where possible, so minutes of flight take far less
 * real time.
 */
#include "Allocations.h"
#include "Growth.h"
#include "devices/autopilot/VuzAzaSensorFactory.h"
#include "devices/simulators/XPlaneSensor.h"
#include "support/NetworkDevice.h"
#include "support/PanelFixture.h"
#include "support/Simulators.h"
#include "support/TCPDevice.h"

namespace {

void xPlaneAfterOneAndTenMinutes(benchmark::State& state) {
  constexpr double frame = 0.036;
  TestPanelContext context(createNullDevice());
  NetworkDevice simulator;
  const int port = freeUdpPort();
  XPlaneSensor sensor(context, port);
  double now = 0;
  // Gives the quickest update of the last seconds.
  const auto flyUntil = [&](double end) {
    double shortest = 1;
    // The time goes on from where the previous call ended, so the second call flies from 60 to 600
    // seconds. Only the update is timed, not the sending, and only the last 10 seconds count,
    // which are about 277 updates.
    while ((now += frame) < end) {
      std::array<float, 8> degrees;
      degrees.fill(float(40 + now / 1000));
      simulator.send(port,
                     xPlaneDatagram({{16, {0, 0, 0.05f}}, {22, degrees}, {23, degrees}, {24, degrees}}));
      const double seconds = secondsOf([&] { sensor.updateAt(now); });
      if (now > end - 10) shortest = std::min(shortest, seconds);
    }
    return shortest;
  };
  for (auto _ : state) {
    const double early = flyUntil(60), late = flyUntil(600);
    state.counters["updateMs"] = late * 1000;
    state.counters["growth"] = late / early;
    if (late > 1.5 * early) state.SkipWithError("gets slower with time");
  }
}
BENCHMARK(xPlaneAfterOneAndTenMinutes)->Iterations(1);

void idleAutopilotThread(benchmark::State& state) {
  TCPDevice silent;
  // The temporary device is gone at the end of this line, so nothing listens on its port any more.
  const int deadPort = TCPDevice().getPort();
  VuzAzaConnection unanswered({{"127.0.0.1", deadPort}}), connected({{"127.0.0.1", silent.getPort()}});
  // Connects before the count is taken, so that only idle calls are checked for allocations.
  connected.serve({}, 0);
  const std::size_t before = allocationCount();
  double now = 0;
  for (auto _ : state) {
    unanswered.serve({}, now += 0.01);
    // The clock of this connection stops at 1.9 while the other runs on to 20 seconds.
    connected.serve({}, std::min(now, 1.9));
  }
  if (allocationCount() != before) state.SkipWithError("allocates");
}
BENCHMARK(idleAutopilotThread)->Iterations(2000);

// A listener with a full queue lets a connection attempt wait, as a device that is switched off does.
void autopilotThatDoesNotAnswer(benchmark::State& state) {
  TestPanelContext context(createNullDevice());
  TCPDevice deaf;
  const SocketAddress address{"127.0.0.1", deaf.getPort()};
  std::vector<std::unique_ptr<TCPSocket>> queue;
  while (auto caller = TCPSocket::connect(address, 100)) queue.push_back(std::move(caller));
  VuzAzaSensorFactory factory(context, {address, address});
  for (auto _ : state) {
    auto sensor = factory.Create();
    delay(100);
    const double updates = secondsOf([&] {
      for (int i = 0; i < 100; ++i) sensor->Update();
    });
    const double closing = secondsOf([&] { sensor.reset(); });
    // The time is for 100 updates, so seconds * 1000 / 100 gives milliseconds for one: 0.1 seconds
    // are 1 ms each.
    state.counters["updateMs"] = updates * 10;
    state.counters["closingS"] = closing;
    if (updates > 0.1 || closing > 3) state.SkipWithError("the main thread waits");
  }
}
BENCHMARK(autopilotThatDoesNotAnswer)->Iterations(1);

}  // namespace
