/*
 * Measures how the chart copes with many elements: the start of the program, loading, searching,
 * and adding or removing the user's own elements. Most of the data comes from writeAirports, which
 * writes made-up airports into a chart folder that a Context or a TestChart then loads. Cost is
 * judged by comparison, such as a small chart against a large one or a start with airports against
 * one without, so the limits depend little on the machine. Memory is taken as the difference of
 * two heap readings.
 */
#include <ctime>

#include "Growth.h"
#include "HeapMemory.h"
#include "app/Context.h"
#include "chart/elements/AirportElement.h"
#include "chart/elements/MarkElement.h"
#include "chart/tree/AreaTree.h"
#include "chartwriter/ChartWriter.h"
#include "support/Devices.h"
#include "support/Program.h"
#include "support/TestChart.h"

namespace {

// Writes the number in base 26 with the lowest digit first, cut or filled with A to the given
// length: 27 with four letters gives "BBAA". Four letters tell 26^4 = 456,976 numbers apart,
// enough for 70,000 airports.
std::string lettersOf(int number, int count) {
  std::string letters;
  for (; count > 0; --count, number /= 26) letters += char('A' + number % 26);
  return letters;
}

// Writes airports spread evenly over the world south of 60 degrees north, each with a runway, a frequency and
// five names.
void writeAirports(const std::string& chartRoot, int count) {
  ChartWriter writer;
  for (int i = 0; i < count; ++i) {
    AirportElement airport;
    // Each airport lies 137.508 degrees further east than the last, wrapped at 360, while the
    // latitude climbs evenly from -60 to just below 60. Airports 1, 2 and 3 get the longitudes
    // 137.508, 275.016 and 52.524, so neighbours in number don't cluster.
    airport.position = {std::fmod(i * 137.508, 360), -60 + 120.0 * i / count};
    airport.Ident = lettersOf(i, 4);
    // The factors give names that don't follow the order of the identifiers. The largest product
    // here, 69,999 * 7919, is about 554 million and still fits into an int; some 271,000 airports
    // would be the end of that.
    airport.Name = lettersOf(i * 7919, 6) + "ville " + lettersOf(i * 31, 5) + " Airfield";
    airport.runways.resize(1);
    airport.frequencyGroups["Tower"] = {{118, 100}};
    writer.add(airport);
  }
  writer.write(chartRoot, "test", "World");
}

struct Start {
  double seconds, bytes;
  int loads;
};

// Does all that the program does before its first frame, and measures the processor time of all threads.
Start start(const ProgramHome& home) {
  const std::clock_t begin = std::clock();
  const auto device = createWindowDevice(1280, 720);
  const double heap = heapBytes();
  Context context(device.get(), (home / "velmora").c_str());
  // The values in braces are evaluated from left to right, so the clock stops before the heap is
  // read. The heap counts from after the window was made, but the time includes the window.
  return {double(std::clock() - begin) / CLOCKS_PER_SEC, heapBytes() - heap,
          context.getChart()->getElementCacheMissCount()};
}

void startWithAllAirportsOfTheWorld(benchmark::State& state) {
  constexpr int airports = 70000;
  const ProgramHome bare, home;
  writeAirports(home / ".Velmora/ChartData", airports);
  // An unmeasured start, so that what only the first one in this process has to do doesn't burden
  // the first comparison.
  start(bare);
  for (auto _ : state) {
    const Start without = start(bare), first = start(home), later = start(home);
    const double firstRatio = state.counters["first"] = first.seconds / without.seconds;
    const double laterRatio = state.counters["later"] = later.seconds / without.seconds;
    // Both starts hold the same program, so their difference is what the airports cost. At the
    // limit of 2000 bytes, 70,000 airports would take 140 MB.
    const double bytes = state.counters["bytesPerAirport"] = (later.bytes - without.bytes) / airports;
    state.counters["laterSeconds"] = later.seconds;
    if (firstRatio > 10 || laterRatio > 4) state.SkipWithError("the chart holds up the start");
    if (bytes > 2000 || later.loads > 0) state.SkipWithError("too much of the chart is in memory");
  }
}
BENCHMARK(startWithAllAirportsOfTheWorld)->Unit(benchmark::kSecond)->Iterations(1);

void loadLargerChartFiles(benchmark::State& state) {
  auto small = TestChart::empty(), large = TestChart::empty();
  writeAirports(small.setup.chartFolder, 7000);
  writeAirports(large.setup.chartFolder, 70000);
  measureGrowth(state, 12, [&](int scale) { (scale == 1 ? small : large).reload(); });
}
BENCHMARK(loadLargerChartFiles)->Unit(benchmark::kMillisecond)->Iterations(5);

// Measures the memory of each cell after all have been requested. Before that a cell needs only a pointer.
void emptyCells(benchmark::State& state) {
  for (auto _ : state) {
    const double before = heapBytes();
    AreaTree tree;
    // Asking for a cell creates it, so after this loop the tree holds all of them.
    for (int cell = 0; cell < AreaTree::cellCount; ++cell) tree.getArea(cell);
    const double bytes = state.counters["bytesPerCell"] = (heapBytes() - before) / AreaTree::cellCount;
    if (bytes > 128) state.SkipWithError("an empty cell is too large");
  }
}
BENCHMARK(emptyCells)->Unit(benchmark::kMillisecond)->Iterations(1);

void nearestAirportsInALargerChart(benchmark::State& state) {
  // This lies ten degrees north of the northernmost airport that is written, so the search starts
  // in an empty region, whatever the size of the chart.
  const ChartPosition north{10, 70};
  const auto small = TestChart::around(north), large = TestChart::around(north);
  writeAirports(small->setup.chartFolder, 700);
  writeAirports(large->setup.chartFolder, 70000);
  small->reload();
  large->reload();
  measureGrowth(
      state, 2,
      [&](int scale) {
        for (int i = 0; i < 1000; ++i)
          (*(scale == 1 ? small : large))->findChartElementsInVicinity(north, 50, true);
      },
      100);
  // Thousands of searches on the large chart may miss the cache eight times in all. More would
  // mean that airports are loaded again or that needless ones are.
  if ((*large)->getElementCacheMissCount() != 8)
    state.SkipWithError("more is loaded than the airports, once");
}
BENCHMARK(nearestAirportsInALargerChart)->Unit(benchmark::kMillisecond)->Iterations(5);

void addToManyOwnElements(benchmark::State& state) {
  auto few = TestChart::empty(), many = TestChart::empty();
  const MarkElement mark;
  // The first 10 marks go to one chart and the other 990 to the other, which makes it about a
  // hundred times as full.
  for (int i = 0; i < 1000; ++i) (i < 10 ? few : many)->addCustomChartElement(mark);
  measureGrowth(
      state, 2, [&](int scale) { (scale == 1 ? few : many)->addCustomChartElement(mark); }, 100);
}
BENCHMARK(addToManyOwnElements)->Unit(benchmark::kMillisecond)->Iterations(10);

void removeAnOwnElement(benchmark::State& state) {
  auto chart = TestChart::empty();
  for (int i = 0; i < 1000; ++i) chart->addCustomChartElement(MarkElement());
  const auto walkAllCells = [&] {
    for (int cell = 0; cell < AreaTree::cellCount; ++cell)
      benchmark::DoNotOptimize(chart->getArea(cell)->getEntries().size());
  };
  walkAllCells();  // the first walk creates the cells
  double walk = 1, removal = 1;
  for (auto _ : state) {
    // The removal is compared with a walk timed in the same iteration, and the shortest of each
    // counts, so the limit holds on slow and fast machines alike.
    walk = std::min(walk, secondsOf(walkAllCells));
    removal = std::min(removal, secondsOf([&] { chart->deleteCustomChartElement(-1); }));
  }
  state.counters["walks"] = removal / walk;
  if (removal > 2 * walk) state.SkipWithError("a removal takes longer than two walks over all cells");
}
BENCHMARK(removeAnOwnElement)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
