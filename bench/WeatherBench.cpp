/*
 * Measures how the weather manager behaves with many stations: whether a look-up of the sky takes
 * longer among more of them, whether a frame without news allocates, and whether old stations
 * leave memory behind. Each benchmark builds its own Weather, which feeds the manager text reports
 * and hands it `now` as its clock, so that time passes only when a benchmark moves it.
 */
#include "Allocations.h"
#include "Growth.h"
#include "ResidentMemory.h"
#include "support/OneSensor.h"
#include "support/TestChart.h"
#include "weather/FISDataManager.h"

namespace {

struct Weather {
  explicit Weather(int stations) {
    // One less than asked for, because XXIN is a station too: 20 gives 19 numbered ones and XXIN.
    hear(0, stations - 1);
    manager.addReports("METAR XXIN 261150Z 27010KT 9999 BKN030 12/08 Q1013");
  }
  void hear(int first, int count) {
    // The names run from 1000 to 90999 and then start again: i = 90000 is station 1000 once more.
    for (int i = first; i < first + count; ++i)
      manager.addReports("METAR " + std::to_string(1000 + i % 90000) +
                         " 261150Z 27010KT 9999 -RA BKN030 12/08 Q1013");
  }

  static constexpr std::int64_t noonOf26December2026 = 1798286400;
  // The order of the fields matters: the chart and the values that the callbacks use must exist
  // before the manager is made, and outlive it.
  TestChart chart;
  int changes = 0;
  std::int64_t now = noonOf26December2026;
  FISDataManager manager{chart, [this] { ++changes; }, [this] { return now; }};
  const int airport = chart->getMatchingChartElements("XXIN", 1).at(0);
};

void skyAmong2000Stations(benchmark::State& state) {
  Weather few(20), many(2000);
  const auto lookUp = [&](int scale) {
    Weather& weather = scale == 1 ? few : many;
    for (int i = 0; i < 1000; ++i) benchmark::DoNotOptimize(weather.manager.getSkyCondition(weather.airport));
  };
  measureGrowth(state, 2, lookUp, 100);
}
BENCHMARK(skyAmong2000Stations)->Unit(benchmark::kMicrosecond);

void frameWithoutUplinks(benchmark::State& state) {
  Weather weather(2000);
  OneSensor sensor;
  // Takes in the first reports before the repeat. Were the repeat taken for news, `changes` would
  // end above 1.
  weather.manager.update();
  weather.hear(0, 1000);  // the same reports again
  for (auto _ : state) {
    const auto before = allocationCount();
    ++weather.now;
    weather.manager.OnSensorUpdate(&sensor.manager);
    weather.manager.update();
    if (allocationCount() != before) state.SkipWithError("a frame allocates");
  }
  if (weather.changes != 1) state.SkipWithError("a repeated report is taken for news");
}
BENCHMARK(frameWithoutUplinks)->Unit(benchmark::kMicrosecond)->Iterations(1000);

void memoryOver100000Stations(benchmark::State& state) {
  Weather weather(5000);
  for (auto _ : state) {
    const double before = residentMegabytes();
    weather.hear(5000, 100000);
    state.counters["grownMB"] = residentMegabytes() - before;
    if (residentMegabytes() > before + 1) state.SkipWithError("old stations leave memory behind");
  }
}
BENCHMARK(memoryOver100000Stations)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
