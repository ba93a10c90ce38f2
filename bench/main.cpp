/*
 * Runs the benchmarks in a network and on a display of their own and turns the outcome into an
 * exit code. Success needs at least one benchmark that ran and no missed limit, so a filter that
 * matches nothing fails too.
 */
#include <benchmark/benchmark.h>

#include <iostream>

#include "LimitWatch.h"
#include "app/LargeBlocks.h"
#include "support/OwnDisplay.h"
#include "support/OwnNetwork.h"

int main(int count, char** arguments) {
  keepLargeBlocksOffTheHeap();  // as in flight; otherwise it would depend on which benchmarks have run before
  enterOwnNetwork();
  if (!startOwnDisplay()) {
    std::cerr << "Xvfb doesn't start.\n";
    return EXIT_FAILURE;
  }
  benchmark::Initialize(&count, arguments);
  // Initialize has taken out the flags it knows, so what is left is a mistake.
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return EXIT_FAILURE;
  LimitWatch limits;
  const bool hasFoundAny = benchmark::RunSpecifiedBenchmarks(&limits) > 0;
  benchmark::Shutdown();
  for (const std::string& name : limits.getMissed()) std::cerr << "Missed its limit: " << name << '\n';
  return hasFoundAny && limits.getMissed().empty() ? EXIT_SUCCESS : EXIT_FAILURE;
}
