#include <benchmark/benchmark.h>

#include "chart/elements/AirportElement.h"
#include "core/units/UnitConverter.h"
#include "planning/search/ChartSearch.h"
#include "support/TestChart.h"

namespace {

constexpr int side = 30;

// 900 airports, 3 NM apart, round 10 east, 50 north. A hundred begin with each of "A1" to "A8".
TestChart createDenseChart() {
  std::vector<AirportElement> airports(side * side);
  std::vector<const IChartElement*> elements;
  for (AirportElement& airport : airports) {
    const int number = int(elements.size());
    airport.Ident = "A" + std::to_string(1000 + number).substr(1);
    airport.position = {10 + (number % side - side / 2) * 0.078, 50 + (number / side - side / 2) * 0.05};
    elements.push_back(&airport);
  }
  return TestChart(elements);
}

template <class Find>
void measureSearch(benchmark::State& state, Find find) {
  TestChart chart = createDenseChart();
  const units::UnitConverter units(true);
  const ChartSearch search(*chart, units, ChartPosition{10.01, 50.01});
  const int missesBefore = chart->getElementCacheMissCount();
  const std::size_t rows = find(search).size();
  const int loads = chart->getElementCacheMissCount() - missesBefore;
  for (auto _ : state) benchmark::DoNotOptimize(find(search));
  state.counters["rows"] = double(rows);
  state.counters["firstLoads"] = loads;
}

void searchKeyPress(benchmark::State& state) {
  measureSearch(state, [](const ChartSearch& search) { return search.findByName(L"a4"); });
  if (state.counters["firstLoads"] > state.counters["rows"])
    state.SkipWithError("more is loaded than matches");
}
BENCHMARK(searchKeyPress)->Unit(benchmark::kMicrosecond);

void searchNearest(benchmark::State& state) {
  measureSearch(state, [](const ChartSearch& search) { return search.findNearestAirports(); });
}
BENCHMARK(searchNearest)->Unit(benchmark::kMicrosecond);

}  // namespace
