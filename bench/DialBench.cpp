/*
 * Draws dials in a real window while all their values change, and checks the quickest frame
 * against a limit. Each benchmark fills a list of dials and hands it to drawPage, which calls fly
 * for new sensor values before each frame and then times the drawing by itself. The benchmarks
 * therefore have to be registered with UseManualTime.
 */
#include <benchmark/benchmark.h>

#include <cmath>
#include <memory>
#include <vector>

#include "core/time/Timing.h"
#include "panels/dials/Altimeter.h"
#include "panels/dials/AttitudeIndicator.h"
#include "panels/dials/Compass.h"
#include "panels/dials/TurnRateIndicator.h"
#include "panels/dials/VerticalSpeedIndicator.h"
#include "panels/dials/speed/AircraftSpeeds.h"
#include "panels/dials/speed/SpeedIndicator.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"
#include "support/PanelFixture.h"

using Dials = std::vector<std::unique_ptr<IPanel>>;

// Changes all values that the dials show.
static void fly(TestPanelContext& context, int frame) {
  // All values follow from the frame number, so each run shows the same flight. The angle grows by
  // 0.01 a frame; the pitch turns at a seventh of the speed of the roll.
  const double angle = frame * 0.01;
  context.sensor.put(Attitude_Data(createPitchMatrix(angle / 7) * createRollMatrix(angle)));
  context.sensor.put(Altitude_Data(1000 + frame, frame));
  context.sensor.put(Heading_Data(frame, frame));
  context.sensor.put(AirSpeed_Data(60 + frame % 100, frame));
  context.sensor.put(TurnRate_Data(3 * std::sin(angle), frame));
  context.sensor.put(Acceleration_Data(std::sin(angle), 9.81, 0));
  context.sensor.put(VerticalSpeed_Data(frame % 20 - 10, frame));
  // The values above are only put into the sensor; this update comes last so that the dials see
  // all of them in the same frame.
  context.sensors.Update();
}

// Measures the time from beginScene to endScene.
static void drawPage(benchmark::State& state, TestPanelContext& context, const Dials& dials,
                     double mostSeconds) {
  irr::video::IVideoDriver* driver = context.device->getVideoDriver();
  double shortest = 1;
  int frame = 0;
  for (auto _ : state) {
    fly(context, ++frame);
    context.device->run();
    const double begin = getSecs();
    driver->beginScene(true, true, context.getSkin().getColor("bg"));
    for (int i = 0; i < std::ssize(dials); ++i) {
      // Three dials fit in a row, to the right of a margin of 155 pixels. Dial 4 gets column 1 and
      // row 1, so it starts at 530, 333. The third column ends at 155 + 3 * 375 = 1280, the width
      // of the window.
      const int left = 155 + i % 3 * 375, top = i / 3 * 333;
      dials[i]->render({left, top, left + 375, top + 333});
    }
    driver->endScene();
    const double duration = getSecs() - begin;
    state.SetIterationTime(duration);
    // The quickest frame is the one least disturbed by other work on the machine, so it decides
    // instead of the mean.
    shortest = std::min(shortest, duration);
  }
  state.counters["shortestMs"] = shortest * 1000;
  if (shortest > mostSeconds) state.SkipWithError("the page takes too long");
}

static void pageWithAMovingDial(benchmark::State& state) {
  TestPanelContext context(createWindowDevice(1280, 720));
  Dials dials;
  dials.push_back(std::make_unique<AttitudeIndicator>(&context));
  drawPage(state, context, dials, 0.01);
}
BENCHMARK(pageWithAMovingDial)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(200);

static void pageOfMovingDials(benchmark::State& state) {
  TestPanelContext context(createWindowDevice(1280, 720));
  Dials dials;
  dials.push_back(std::make_unique<SpeedIndicator>(&context, AircraftSpeeds(), SpeedIndicator::Settings()));
  dials.push_back(std::make_unique<AttitudeIndicator>(&context));
  dials.push_back(std::make_unique<Altimeter>(&context));
  dials.push_back(std::make_unique<TurnRateIndicator>(&context, true));
  dials.push_back(std::make_unique<Compass>(&context));
  dials.push_back(std::make_unique<VerticalSpeedIndicator>(&context));
  drawPage(state, context, dials, 0.036);
}
BENCHMARK(pageOfMovingDials)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(200);
