#include "Growth.h"
#include "core/math/SampleList.h"

using List = SampleList<double, double>;

// Does what the sensors do with a list at each sample, at 100 samples a second.
static void update(List& list, int samples) {
  for (int i = 0; i < samples; ++i) {
    list.addSample(i, list.getLastTime() + 0.01);
    benchmark::DoNotOptimize(list.getBlurredValue());
    benchmark::DoNotOptimize(list.getDerivative()->getBlurredValue());
  }
}

static std::unique_ptr<List> listAfter(int minutes) {
  auto list = std::make_unique<List>(0, 0, nullptr, std::make_unique<List>(0, 0, nullptr, nullptr, 0.001, 2),
                                     0.001, 2);
  update(*list, minutes * 60 * 100);
  return list;
}

static void sampleListAfterTenMinutes(benchmark::State& state) {
  const auto afterOne = listAfter(1), afterTen = listAfter(10);
  measureGrowth(state, 1.5, [&](int minutes) { update(minutes == 1 ? *afterOne : *afterTen, 50); });
}
// Only a few runs, so that the short list doesn't grow long.
BENCHMARK(sampleListAfterTenMinutes)->Iterations(20)->Unit(benchmark::kMicrosecond);
