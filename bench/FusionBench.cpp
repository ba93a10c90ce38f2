/*
 * Feeds simulated flights to the sensor fusion and fails a benchmark when processor time, memory
 * or growth passes its limit. A rig carries its own clock from pass to pass, so minutes of flight
 * take no longer than their computing. Where full histories matter, they are filled before the
 * measured part begins. Smaller parts go through measureGrowth, which compares the best times of a
 * normal and a larger amount. The benchmark of the thread runs in real time instead.
 */
#include <benchmark/benchmark.h>

#include <ctime>

#include "Growth.h"
#include "ResidentMemory.h"
#include "ahrs/estimators/parts/TurnWindow.h"
#include "ahrs/fusion/FusionPlatform.h"
#include "ahrs/fusion/FusionThread.h"
#include "ahrs/fusion/magnetometer/MagnetometerFit.h"
#include "ahrs/fusion/sources/InternalRawDataSource.h"
#include "support/FusionRig.h"
#include "support/SimulatedFlight.h"

static SimulatedFlight longTurn() { return {{{1e6, 20}}, 50, 0}; }

// Feeds samples at 100 Hz, and runs the fusion's passes between them.
static void fly(FusionRig& rig, SimulatedFlight& flight, int samples, int passesPerSample) {
  // The interval between two samples is split evenly, so the flight keeps its pace whatever the
  // number of passes: at 100 Hz, 5 passes come 2 ms apart.
  const double step = SimulatedFlight::step / passesPerSample;
  for (int i = 0; i < samples; ++i) {
    rig.feed(flight.takeSample(), step);
    // Counts from 1, since feed has already been given the first of the steps.
    for (int pass = 1; pass < passesPerSample; ++pass) rig.worker.runPass(rig.now += step);
  }
}

// Measures a second of flight with 500 passes and full histories.
static void FusionSecond(benchmark::State& state) {
  FusionRig rig;
  SimulatedFlight flight = longTurn();
  // 35 seconds of flight fill the histories before the clock is read.
  fly(rig, flight, 3500, 5);
  const std::clock_t begin = std::clock();
  for (auto _ : state) fly(rig, flight, 100, 5);
  // clock() counts processor time, and an iteration flies one second. So 0.2 s of computing for
  // each iteration means 0.2 cores.
  const double cores = double(std::clock() - begin) / CLOCKS_PER_SEC / state.iterations();
  state.counters["cores"] = cores;
  if (cores > 0.5) state.SkipWithError("the fusion takes more than half a core");
}
BENCHMARK(FusionSecond)->Unit(benchmark::kMillisecond);

static void FixedVelocitySetAgainstOneRun(benchmark::State& state) {
  const auto estimator =
      createRotationEstimationFactories()[IRotationEstimationFactory::FIXED_VELOCITY_DELTA]->create();
  // Each rotation begins where the one before ended, so the three seconds are covered without a
  // gap.
  for (double now = 100; now < 103; now += 0.002) {
    estimator->setIterationTime(now);
    estimator->setAcceleration(restingAcceleration, now);
    estimator->setDeltaRotation({createYawMatrix(0.0001), now - 0.002, now});
  }
  // One preparation serves 1 or 50 calculations. If it took 100 microseconds and a calculation 1,
  // then 150 against 101 would pass.
  measureGrowth(
      state, 3,
      [&](int runs) {
        estimator->prepareCalculations();
        for (int i = 0; i < runs; ++i) benchmark::DoNotOptimize(estimator->calculateRotationMatrix());
      },
      50);
}
BENCHMARK(FixedVelocitySetAgainstOneRun)->Iterations(200);

static void AddingToAFullHistory(benchmark::State& state) {
  TurnWindow full;
  double now = 0;
  // Both windows share this clock, so the full one gets rising times in each run.
  const auto add = [&](TurnWindow& window, int count) {
    for (int i = 0; i < count; ++i) {
      now += 0.002;
      window.addAcceleration(restingAcceleration, now);
      window.addIncrement({{}, now - 0.002, now});
    }
  };
  add(full, 10000);
  // The scale just chooses the window. Both get 500 samples, so the ratio shows how far the cost
  // of adding depends on what is already stored.
  measureGrowth(state, 2, [&](int scale) {
    TurnWindow empty;
    add(scale == 1 ? empty : full, 500);
  });
}
BENCHMARK(AddingToAFullHistory)->Iterations(200);

static void FusionMemoryFromTheSecondMinuteToTheTenth(benchmark::State& state) {
  FusionRig rig;
  SimulatedFlight flight = longTurn();
  fly(rig, flight, 12000, 2);
  // Two minutes have been flown here. The single iteration adds 48000 samples, which are eight
  // more.
  const double before = residentMegabytes();
  for (auto _ : state) fly(rig, flight, 48000, 2);
  state.counters["grownMB"] = residentMegabytes() - before;
  if (residentMegabytes() - before > 0.3) state.SkipWithError("the fusion's memory grows");
}
BENCHMARK(FusionMemoryFromTheSecondMinuteToTheTenth)->Iterations(1)->Unit(benchmark::kSecond);

// Readings that don't lie on a sphere need a fit each time. Ten passes get each reading.
static void FittingTheSameMagneticReadingAgain(benchmark::State& state) {
  std::minstd_rand random;
  std::uniform_real_distribution<double> anywhere(-50, 50);
  std::vector<Vector3> readings(200);
  for (Vector3& reading : readings) reading = {anywhere(random), anywhere(random), anywhere(random)};
  measureGrowth(state, 1.5, [&](int passes) {
    // A new fit for each run lets both amounts start from the same state.
    MagnetometerFit fit(readings);
    for (const Vector3& reading : readings)
      for (int i = 0; i < passes; ++i) fit.add(reading);
    benchmark::DoNotOptimize(fit.getOffset());
  });
}
BENCHMARK(FittingTheSameMagneticReadingAgain)->Iterations(10);

// Measures how long a frame waits for the fusion's thread. The worst hundredth doesn't count: there the
// system has interrupted the thread.
static void FetchingFromTheFusionThread(benchmark::State& state) {
  FusionThread thread(std::make_unique<FusionWorker>(
                          FusionSettings(), createRotationEstimationFactories(),
                          RawSources(std::make_unique<InternalRawDataSource>(nullptr, 2000), nullptr),
                          SensorCalibration(), getSecs()),
                      FusionPlatform());
  std::vector<double> waits;
  for (auto _ : state) {
    delay(2);
    waits.push_back(secondsOf([&] { benchmark::DoNotOptimize(thread.fetch()); }));
  }
  std::ranges::sort(waits);
  // Of 500 sorted waits this takes index 495, so the four longest are left out.
  const double milliseconds = waits[waits.size() * 99 / 100] * 1000;
  state.counters["worstMs"] = milliseconds;
  if (milliseconds > 1) state.SkipWithError("a frame waits for the fusion");
}
BENCHMARK(FetchingFromTheFusionThread)->Iterations(500);
