#include <benchmark/benchmark.h>

#include <iostream>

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
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return EXIT_FAILURE;
  benchmark::RunSpecifiedBenchmarks();
  benchmark::Shutdown();
}
