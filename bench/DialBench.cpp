#include <benchmark/benchmark.h>

#include "core/time/Timing.h"
#include "panels/dials/AttitudeIndicator.h"
#include "sensors/data/Attitude_Data.h"
#include "support/PanelFixture.h"

// From the begin to the end of the scene, with an attitude that changes all the time.
static void pageWithAMovingDial(benchmark::State& state) {
  TestPanelContext context(createWindowDevice(1280, 720));
  irr::video::IVideoDriver* driver = context.device->getVideoDriver();
  AttitudeIndicator dial(&context);
  double angle = 0, shortest = 1;
  for (auto _ : state) {
    angle += 0.01;
    context.sensor.put(Attitude_Data(createPitchMatrix(angle / 7) * createRollMatrix(angle)));
    context.device->run();
    const double begin = getSecs();
    driver->beginScene(true, true, context.getSkin().getColor("bg"));
    dial.render({530, 0, 905, 333});
    driver->endScene();
    const double duration = getSecs() - begin;
    state.SetIterationTime(duration);
    shortest = std::min(shortest, duration);
  }
  state.counters["shortestMs"] = shortest * 1000;
  if (shortest > 0.01) state.SkipWithError("a page with a dial takes over 10 ms");
}
BENCHMARK(pageWithAMovingDial)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(200);
