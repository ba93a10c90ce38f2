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

// Measures an operation that reports each of its many small steps.
void tenThousandProgressCalls(benchmark::State& state) {
  CountingApp app;
  ProgressDialog dialog(&app);
  const std::wstring text = L"Preparing charts";
  // The best run counts, so that a busy machine doesn't decide. A slow run also has time to draw more frames.
  double fastest = 1;
  int frames = 0;
  for (auto _ : state) {
    const double begin = getSecs();
    app.frames = 0;
    for (int i = 0; i < 10'000; ++i) dialog.renderAll(text, i / 10'000.0);
    const double seconds = getSecs() - begin;
    fastest = std::min(fastest, seconds);
    if (seconds < 0.05) frames = std::max(frames, app.frames);
  }
  state.counters["fastestMs"] = fastest * 1000;
  state.counters["frames"] = frames;
  if (fastest > 0.05) state.SkipWithError("progress calls slow the work down");
  if (frames > 1) state.SkipWithError("progress is drawn too often");
}
BENCHMARK(tenThousandProgressCalls)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
