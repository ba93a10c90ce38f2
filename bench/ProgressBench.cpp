#include <benchmark/benchmark.h>

#include "core/time/Timing.h"
#include "dialogs/ProgressDialog.h"
#include "support/TestApp.h"

namespace {

struct CountingApp : TestApp {
  void endFrame() override {
    ++frames;
    TestApp::endFrame();
  }
  int frames = 0;
};

// A work that tells each of its small steps.
void tenThousandProgressCalls(benchmark::State& state) {
  CountingApp app;
  ProgressDialog dialog(&app);
  const std::wstring text = L"Preparing charts";
  double slowest = 0;
  int mostFrames = 0;
  for (auto _ : state) {
    const double begin = getSecs();
    app.frames = 0;
    for (int i = 0; i < 10'000; ++i) dialog.renderAll(text, i / 10'000.0);
    slowest = std::max(slowest, getSecs() - begin);
    mostFrames = std::max(mostFrames, app.frames);
  }
  state.counters["slowestMs"] = slowest * 1000;
  state.counters["mostFrames"] = mostFrames;
  if (slowest > 0.05) state.SkipWithError("progress calls slow the work down");
  if (mostFrames > 1) state.SkipWithError("progress is drawn too often");
}
BENCHMARK(tenThousandProgressCalls)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
