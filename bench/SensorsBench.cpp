#include <malloc.h>

#include "Growth.h"
#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "sensors/NoSetupGUISensorFactory.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/SensorDataTypes.h"
#include "sensors/data/Traffic_Data.h"
#include "support/Sensors.h"

namespace {

class ReceiverFactory : public NoSetupGUISensorFactory {
 public:
  ReceiverFactory() : NoSetupGUISensorFactory(getAllSensorDataTypes(), "Receiver") {}
  std::unique_ptr<ISensor> Create() override {
    auto sensor = std::make_unique<TestSensor>();
    sensor->put(Position_Data(8, 47, 1));
    sensor->put(Altitude_Data(1000, 1));
    sensor->put(Heading_Data(90, 1));
    return sensor;
  }
};

// Every target is near enough to be warned of.
Traffic_Data traffic(int count) {
  Traffic_Data data;
  for (int i = 0; i < count; ++i) {
    TrafficElement& target = data.targets[std::uint32_t(i)];
    target.icaoAddress = std::uint32_t(i);
    target.longitude = 8 + i * 1e-5;
    target.latitude = 47.005;
    target.altitude = 3000;
    target.name = "D-" + std::to_string(i);
  }
  return data;
}

struct Flight {
  Flight() {
    manager.addSensorFactory(std::make_unique<ReceiverFactory>());
    manager.setOwnAircraft("D-EABC", 1000);
    IniFile config;
    config.setFromString("SensorCount = 2\nenableTrafficWarnings = 1\ntrafficWarningAlitude = 10000\n[S1]\n");
    manager.setAllPossibleDefaults(&config, 1);
    manager.loadSensorSettingsFromIni(&config);
  }
  TestSensor& sensor() { return static_cast<TestSensor&>(*manager.getSensorInterface(1)); }

  TestSensorContext context;
  SensorManager manager{&context};
};

void twiceTheTraffic(benchmark::State& state) {
  Flight few, many;
  few.sensor().put(traffic(200));
  many.sensor().put(traffic(400));
  measureGrowth(
      state, 2.5, [&](int scale) { (scale == 1 ? few : many).manager.Update(); }, 2);
}
BENCHMARK(twiceTheTraffic)->Unit(benchmark::kMicrosecond);

void updateWith400Targets(benchmark::State& state) {
  Flight flight;
  flight.sensor().put(traffic(400));
  const double begin = getSecs();
  for (auto _ : state) flight.manager.Update();
  const double seconds = (getSecs() - begin) / double(state.iterations());
  constexpr double tenthOfAFrame = 0.0036;
  if (seconds > tenthOfAFrame) state.SkipWithError("an update takes over a tenth of a frame");
}
BENCHMARK(updateWith400Targets)->Unit(benchmark::kMicrosecond);

void memoryOver10000Frames(benchmark::State& state) {
  Flight flight;
  auto& seen = flight.sensor().put(Traffic_Data());
  const auto fly = [&](int frames) {
    for (int frame = 0; frame < frames; ++frame) {
      Traffic_Data changed = traffic(frame % 50);
      seen.deserialize(changed.serialize());
      flight.manager.Update();
    }
    return double(mallinfo2().uordblks);
  };
  for (auto _ : state) {
    const double before = fly(1000), after = fly(10000);
    state.counters["grownBytes"] = after - before;
    if (after > before + 1000) state.SkipWithError("frames leave memory behind");
  }
}
BENCHMARK(memoryOver10000Frames)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
