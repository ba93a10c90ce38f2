#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>

// Times `work(scale)` for a normal amount (1) and ten times as much (10), and fails when the second takes
// more than `limit` times as long. The best of several runs counts, so that a busy machine doesn't decide.
template <class Work>
void measureGrowth(benchmark::State& state, double limit, Work work) {
  using Seconds = std::chrono::duration<double>;
  const auto time = [&](int scale) {
    const auto start = std::chrono::steady_clock::now();
    work(scale);
    return Seconds(std::chrono::steady_clock::now() - start).count();
  };
  double normal = time(1), tenfold = time(10);
  for (auto _ : state) {
    normal = std::min(normal, time(1));
    tenfold = std::min(tenfold, time(10));
  }
  state.counters["growth"] = tenfold / normal;
  if (tenfold > limit * normal) state.SkipWithError("ten times the amount takes too long");
}
