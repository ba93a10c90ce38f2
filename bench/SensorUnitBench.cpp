/*
 * Tests the link to a sensor unit where it could hold up the program: a message that doesn't end,
 * a unit that is silent or floods, an attitude that must arrive at once, and a link deleted while
 * it is connecting. The middle two share a struct that holds a test unit and a client already
 * registered with it. The limits are on the time of single calls, on memory or on arrival, not on
 * the average that the library prints.
 */
#include <arpa/inet.h>
#include <benchmark/benchmark.h>
#include <unistd.h>

#include "Growth.h"
#include "ResidentMemory.h"
#include "ahrs/unit/SensorFusionClient.h"
#include "support/Program.h"
#include "support/SensorUnit.h"
#include "support/Sensors.h"

static void StartMarkerThatNeverEnds(benchmark::State& state) {
  const Bytes start = bytes("50524541"), more(1000, std::byte('P'));
  // 200 pieces make 200,000 bytes, and twice as many may take 2.5 times as long. A parser that
  // went through all earlier bytes again at each piece would come near four times.
  measureGrowth(
      state, 2.5,
      [&](int scale) {
        FusionProtocolParser parser;
        parser.parse(start);
        for (int i = 0; i < 200 * scale; ++i) parser.parse(more);
      },
      2);
}
BENCHMARK(StartMarkerThatNeverEnds)->Iterations(100);

namespace {

struct LinkedUnit {
  // Members are built in the order of their declaration, so the unit is built before the host
  // changes, and the client after it.
  LinkedUnit() : client(context, (address.host = "127.0.0.2", address)) {
    waitUntil([&] { return update(), unit.isRegistered(SensorUnit::SENSORS); });
  }
  bool update() {
    FusionMessage message;
    return client.Update(message);
  }

  TestSensorContext context;
  UnitAddress address = SensorUnit::createAddress();
  SensorUnit unit{address};
  SensorFusionClient client;
};

}  // namespace

// With the argument 1 the unit floods its TCP connection. The worst hundredth of the updates doesn't count:
// there the system has interrupted the program.
static void UpdateWithASilentUnit(benchmark::State& state) {
  LinkedUnit link;
  link.unit.floods = state.range(0);
  // Half a second of updates goes by before the memory is read, so that what the link takes at its
  // start doesn't count as growth.
  for (int i = 0; i < 50; ++i) delay(10), link.update();
  const double before = residentMegabytes();
  std::vector<double> waits;
  for (auto _ : state) {
    delay(10);
    waits.push_back(secondsOf([&] { link.update(); }));
  }
  std::ranges::sort(waits);
  // Of 300 sorted waits this takes index 297, which leaves out the two longest.
  state.counters["worstMs"] = waits[waits.size() * 99 / 100] * 1000;
  state.counters["grownMB"] = residentMegabytes() - before;
  if (state.counters["worstMs"] > 1 || state.counters["grownMB"] > 2)
    state.SkipWithError("the unit holds the frame up");
}
BENCHMARK(UpdateWithASilentUnit)->Arg(0)->Arg(1)->Iterations(300);

static void AnAttitudeIsInTheNextUpdate(benchmark::State& state) {
  LinkedUnit link;
  for (auto _ : state) {
    link.unit.send(SensorUnit::SENSORS, SensorUnit::attitude(10));
    // There is no delay after sending: the very next update must return the message.
    if (!link.update()) return state.SkipWithError("an attitude has missed its frame");
  }
}
BENCHMARK(AnAttitudeIsInTheNextUpdate)->Iterations(1000);

// A listener with a full queue lets further connection attempts wait.
static void DeletingALinkThatIsStillCalling(benchmark::State& state) {
  TestSensorContext context;
  const UnitAddress address = SensorUnit::createAddress();
  const sockaddr_in local{AF_INET, htons(address.sensors.commands), {inet_addr(address.host.c_str())}, {}};
  const int listener = socket(AF_INET, SOCK_STREAM, 0);
  if (bind(listener, reinterpret_cast<const sockaddr*>(&local), sizeof local) != 0 ||
      listen(listener, 0) != 0)
    state.SkipWithError("no listener");
  // Nobody accepts this connection, so it keeps its place in the queue. It must live until the
  // loop is over.
  const auto firstCaller = TCPSocket::connect({address.host, address.sensors.commands}, 1000);
  double worst = 0;
  for (auto _ : state) {
    auto client = std::make_unique<SensorFusionClient>(context, address);
    // Gives the client time to begin its call, so that the deletion meets it in progress.
    delay(100);
    worst = std::max(worst, secondsOf([&] { client.reset(); }));
  }
  close(listener);
  state.counters["worstMs"] = worst * 1000;
  if (worst > 0.3) state.SkipWithError("deleting the link waits");
}
BENCHMARK(DeletingALinkThatIsStillCalling)->Iterations(5);
