#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>

#include "core/time/Timing.h"

template <class Work>
double secondsOf(Work work) {
  const double begin = getSecs();
  work();
  return getSecs() - begin;
}

// Times `work(scale)` for a normal amount (1) and for `larger` times as much, and fails when the second takes
// more than `limit` times as long. The best of several runs counts, so that a busy machine doesn't decide.
template <class Work>
void measureGrowth(benchmark::State& state, double limit, Work work, int larger = 10) {
  const auto time = [&](int scale) { return secondsOf([&] { work(scale); }); };
  double normal = time(1), grown = time(larger);
  const auto measure = [&] {
    normal = std::min(normal, time(1));
    grown = std::min(grown, time(larger));
  };
  for (auto _ : state) measure();
  // To find out how long the work takes, the library asks for one run first, and that would decide already.
  constexpr int leastRuns = 10;
  for (auto runs = state.iterations(); runs < leastRuns; ++runs) measure();
  state.counters["growth"] = grown / normal;
  if (grown > limit * normal)
    state.SkipWithError(
        ("the larger amount takes " + std::to_string(grown / normal) + " times as long").c_str());
}
