/*
 * Draws a page of twelve read-outs and then the same page with bare button frames, so that the
 * difference is what the texts cost. Both go through one lambda, which runs the device, clears the
 * scene, calls back for each place and ends the scene. The sensor values are put once, before the
 * panels exist. The benchmark reports an error if the fastest full page takes more than twice as
 * long as the fastest bare one.
 */
#include <benchmark/benchmark.h>

#include "core/time/Timing.h"
#include "panels/readouts/ReadoutFrame.h"
#include "panels/readouts/ReadoutPanel.h"
#include "panels/readouts/ReadoutType.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "support/PanelFixture.h"

// Compares twelve read-outs whose values don't change with the same page without their texts.
static void readoutsThatStay(benchmark::State& state) {
  constexpr int count = 12, width = 106, height = 62;
  const irr::video::SColor colour(0xFF000080);
  TestPanelContext context(createWindowDevice(1280, 720));
  context.sensor.put(Heading_Data(87, 1));
  context.sensor.put(GroundSpeed_Data(118, 1));
  const auto frame = getReadoutFrame(context);
  std::vector<std::unique_ptr<ReadoutPanel>> panels;
  for (int i = 0; i < count; ++i)
    panels.push_back(std::make_unique<ReadoutPanel>(&context, colour, getReadoutTypes()[i]));

  irr::video::IVideoDriver* driver = context.device->getVideoDriver();
  const auto drawPage = [&](const std::function<void(int, const irr::core::recti&)>& drawPanel) {
    context.device->run();
    const double begin = getSecs();
    driver->beginScene(true, true, context.getSkin().getColor("bg"));
    // The places touch without a gap: the last one spans x from 1166 to 1272 and so still fits the
    // 1280 pixels.
    for (int i = 0; i < count; ++i) drawPanel(i, {i * width, 0, (i + 1) * width, height});
    driver->endScene();
    return getSecs() - begin;
  };
  double withTexts = 1, without = 1;
  for (auto _ : state) {
    const double duration = drawPage([&](int i, const irr::core::recti& place) { panels[i]->render(place); });
    // The manual time covers the page with texts alone; the bare page in the same iteration isn't
    // in it.
    state.SetIterationTime(duration);
    withTexts = std::min(withTexts, duration);
    without = std::min(without, drawPage([&](int, const irr::core::recti& place) {
                         frame->drawButton(place, nullptr, colour);
                       }));
  }
  state.counters["withTextsMs"] = withTexts * 1000;
  state.counters["withoutMs"] = without * 1000;
  if (withTexts > 2 * without) state.SkipWithError("the texts cost more than the page below them");
}
BENCHMARK(readoutsThatStay)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);
