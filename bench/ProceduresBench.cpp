/*
 * Measures route guidance, flight plans and chart queries as their input grows, and the cockpit's
 * frames with a plan and with the dialog for a new procedure. Several benchmarks share one zigzag
 * route, which the chart's near airports and airways follow too. Besides time, some check
 * allocations, heap size or the number of GUI elements left behind.
 */
#include <benchmark/benchmark.h>

#include <deque>

#include "Allocations.h"
#include "Growth.h"
#include "HeapMemory.h"
#include "ResidentMemory.h"
#include "chart/elements/AirportElement.h"
#include "chart/elements/AirwayElement.h"
#include "panels/PanelManager.h"
#include "procedures/ChartQueries.h"
#include "support/Cockpit.h"
#include "support/Devices.h"
#include "support/Elements.h"
#include "support/PlannedFlight.h"
#include "support/TestChart.h"

// Leg 0 gives the offsets 0 and 10000, leg 1 gives 8000 and 20000, leg 2 gives 0 and 30000, so
// successive legs change direction.
static ChartPosition getZigzag(int leg) { return offsetBy({}, leg % 2 * 8000, (leg + 1) * 10000); }

static void GuidanceUpdate(benchmark::State& state) {
  measureGrowth(state, 12, [&](int scale) {
    CourseList path;
    // At scale 1 the path has 200 points at steps of 100. The last value changes from 0 to 10
    // halfway, at point 100.
    for (int i = 0; i < 200 * scale; ++i)
      path.push_back({offsetBy({}, 0, i * 100), 1000, i < 100 * scale ? 0.0 : 10.0});
    // Read after the path is built, so that only the guidance itself is checked for allocations.
    const std::size_t allocations = allocationCount();
    for (int i = 0; i < 5; ++i)
      benchmark::DoNotOptimize(calcGuidance(path, {}, {offsetBy({}, 50, i), 1000, 100, 0}));
    if (allocationCount() != allocations) state.SkipWithError("an update allocates");
  });
}
BENCHMARK(GuidanceUpdate)->Iterations(100);

static void InsertShortest(benchmark::State& state) {
  PlannedFlight flight;
  measureGrowth(
      state, 5,
      [&](int scale) {
        // The plan outlives each run, so it is emptied first. Otherwise the legs of earlier runs
        // would add to the count.
        flight.plan.deleteAllProcedures();
        for (int leg = 0; leg < 20 * scale; ++leg) flight.addDirectTo(getZigzag(leg));
        flight.layOut();
        flight.plan.insertShortest(flight.plan.createDirectTo(offsetBy({}, 20000, 100000)));
      },
      2);
}
BENCHMARK(InsertShortest)->Iterations(10)->Unit(benchmark::kMillisecond);

static double getShortestFrame(Cockpit& cockpit) {
  double shortest = 1;
  // Each of the ten measured steps plays an empty script.
  for (int i = 0; i < 10; ++i) shortest = std::min(shortest, secondsOf([&] { cockpit.play({}); }));
  return shortest;
}

static void DialsWithAFlightPlan(benchmark::State& state) {
  const Cockpit::Home home;
  const auto device = createWindowDevice(1280, 720);
  Cockpit cockpit(device.get(), home);
  while (cockpit.getPanelManager().getCurrentPage() != 4) cockpit.getPanelManager().nextPage();
  ProcedureManager& plan = cockpit.getProcedureManager();
  double without = 1, with = 1;
  for (auto _ : state) {
    // Clears the 40 legs of the previous round, so that the first measurement is without a plan
    // each time.
    plan.deleteAllProcedures();
    without = std::min(without, getShortestFrame(cockpit));
    for (int leg = 0; leg < 40; ++leg) plan.addProcedure(plan.createDirectTo(getZigzag(leg)));
    plan.setCurrentProcedure(0);
    plan.calculateCourseList();
    with = std::min(with, getShortestFrame(cockpit));
  }
  state.counters["ratio"] = with / without;
  // With 10 ms for a frame without a plan, up to 11 ms pass with one.
  if (with > 1.1 * without) state.SkipWithError("the plan costs too much");
}
BENCHMARK(DialsWithAFlightPlan)->Iterations(5)->Unit(benchmark::kMillisecond);

// A chart with fifty airports and airways near the route, and `scale` times as many far from it.
static std::unique_ptr<TestChart> createChart(int scale) {
  // A deque leaves its elements in place when it grows at the end, so the pointers collected below
  // stay valid.
  std::deque<AirportElement> airports;
  std::deque<AirwayElement> airways;
  std::vector<const IChartElement*> elements;
  for (int i = 0; i < 50 + 500 * scale; ++i) {
    // The far places form a grid from 20 degrees on, a hundred to a row: number 50 is at 25 and
    // 20, number 149 at 24.9 and 20.1.
    const ChartPosition place = i < 50 ? getZigzag(i) : ChartPosition{20 + i % 100 * 0.1, 20 + i / 100 * 0.1};
    airports.emplace_back().position = airways.emplace_back().start = place;
    airways.back().end = offsetBy(place, 9000, 0);
    elements.insert(elements.end(), {&airports.back(), &airways.back()});
  }
  return std::make_unique<TestChart>(elements);
}

static void ChartAlongTheRoute(benchmark::State& state) {
  const std::unique_ptr<TestChart> small = createChart(1), large = createChart(10);
  PlannedFlight flight;
  for (int leg = 0; leg < 20; ++leg) flight.addDirectTo(getZigzag(leg));
  flight.layOut();
  measureGrowth(state, 1.5, [&](int scale) {
    // The near elements number fifty of each kind in both charts, while the far ones go from 500
    // to 5000. So the time should hardly rise if the queries pass over what is far away.
    IChart& chart = scale == 1 ? **small : **large;
    if (state.range(0) == 0)
      benchmark::DoNotOptimize(findAirportsInCorridor(chart, flight.plan.getRemainingProcedures(), 20000));
    else
      for (int leg = 0; leg < 50; ++leg)
        benchmark::DoNotOptimize(findConnectedAirways(chart, getZigzag(leg)));
  });
}
BENCHMARK(ChartAlongTheRoute)->ArgName("airways")->DenseRange(0, 1)->Iterations(20);

static void NewProcedureDialog(benchmark::State& state) {
  const Cockpit::Home home;
  const auto device = createWindowWithoutRenderThreads();
  Cockpit cockpit(device.get(), home);
  double begin = 0, shortestFrame = 1;
  const auto openAndClose = [&](int times) {
    for (int i = 0; i < times; ++i)
      cockpit.play({L"direct", [&] { cockpit.type(L"XXIN"); }, L"RWY 09L Approach",
                    [&] { begin = getSecs(); },
                    [&] { shortestFrame = std::min(shortestFrame, (getSecs() - begin) / 2); }, L"Back"});
    return std::pair(heapBytes() / 1e6, findAll<irr::gui::IGUIElement>(cockpit.getRoot()).size());
  };
  for (auto _ : state) {
    // Ten rounds first let one-time memory settle. The hundred that follow may add at most 1 MB
    // and no elements.
    const auto [memoryBefore, elementsBefore] = openAndClose(10);
    const auto [memory, elements] = openAndClose(100);
    state.counters["grownMB"] = memory - memoryBefore;
    state.counters["frameMs"] = shortestFrame * 1000;
    if (memory > memoryBefore + 1 || elements != elementsBefore)
      state.SkipWithError(("left behind: " + std::to_string(memory - memoryBefore) + " MB and " +
                           std::to_string(int(elements - elementsBefore)) + " elements")
                              .c_str());
    // The pace of the frames is 36 ms, so a frame that is ready sooner waits.
    if (shortestFrame > 0.037) state.SkipWithError("a frame takes too long");
  }
}
BENCHMARK(NewProcedureDialog)->Iterations(1)->Unit(benchmark::kSecond);
