/*
 * Measures two searches on a dense artificial chart: by the beginning of a name, and for the
 * nearest airports. Neither is held to a fixed time. The first may not load more elements than it
 * finds, and the second is compared with one wide query on the same chart. Each benchmark builds
 * its own chart, so their caches don't mix.
 */
#include <benchmark/benchmark.h>

#include "Growth.h"
#include "chart/elements/AirportElement.h"
#include "core/math/Geodesy.h"
#include "core/units/UnitConverter.h"
#include "planning/search/ChartSearch.h"
#include "support/TestChart.h"

namespace {

constexpr int side = 30;
const ChartPosition centre{10.01, 50.01};

// 900 airports, 3 NM apart, round 10 degrees east and 50 degrees north. A hundred begin with each of "A1" to
// "A8".
TestChart createDenseChart(double heliportsWithinNM = 0) {
  std::vector<AirportElement> airports(side * side);
  std::vector<const IChartElement*> elements;
  for (AirportElement& airport : airports) {
    const int number = int(elements.size());
    // Adding 1000 and cutting the first digit pads with zeros: number 7 gives "A007" and number
    // 412 gives "A412".
    airport.Ident = "A" + std::to_string(1000 + number).substr(1);
    airport.position = {10 + (number % side - side / 2) * 0.078, 50 + (number / side - side / 2) * 0.05};
    // With the default of 0 no distance is below the limit, so no airport becomes a heliport.
    airport.isHeliport =
        calcDistance(centre, airport.position) < heliportsWithinNM * units::metresPerNauticalMile;
    elements.push_back(&airport);
  }
  return TestChart(elements);
}

void searchKeyPress(benchmark::State& state) {
  TestChart chart = createDenseChart();
  const units::UnitConverter units(true);
  const ChartSearch search(*chart, units, centre);
  // The first search runs before the timed loop, because only its cache misses tell what a search
  // loads from scratch.
  const int missesBefore = chart->getElementCacheMissCount();
  const double rows = state.counters["rows"] = double(search.findByName(L"a4").size());
  const double loads = state.counters["firstLoads"] = chart->getElementCacheMissCount() - missesBefore;
  for (auto _ : state) benchmark::DoNotOptimize(search.findByName(L"a4"));
  if (loads > rows) state.SkipWithError("more is loaded than matches");
}
BENCHMARK(searchKeyPress)->Unit(benchmark::kMicrosecond);

// All airports within 48 NM are heliports, which the search skips. Fifty queries of growing size would take
// 17 times as long as the widest one.
void searchNearest(benchmark::State& state) {
  TestChart chart = createDenseChart(48);
  const units::UnitConverter units(true);
  const ChartSearch search(*chart, units, centre);
  double whole = 1, oneQuery = 1;
  for (auto _ : state) {
    whole = std::min(whole, secondsOf([&] { state.counters["rows"] = search.findNearestAirports().size(); }));
    // The yardstick also gets each element found, so that both sides pay for loading.
    oneQuery = std::min(oneQuery, secondsOf([&] {
                          for (const int index : chart->findChartElementsInVicinity(centre, 50, true))
                            chart->getChartElement(index);
                        }));
  }
  state.counters["byOneQuery"] = whole / oneQuery;
  if (whole > 4 * oneQuery)
    state.SkipWithError(("it takes as long as " + std::to_string(whole / oneQuery) + " queries").c_str());
}
BENCHMARK(searchNearest)->Unit(benchmark::kMicrosecond)->Iterations(200);

}  // namespace
