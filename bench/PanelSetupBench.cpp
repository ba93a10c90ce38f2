#include <benchmark/benchmark.h>

#include "ResidentMemory.h"
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "app/StandardConfig.h"
#include "panels/setup/PanelSetup.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Paths.h"
#include "support/Program.h"

namespace {

// Presses the Back key as soon as it is drawn.
class GoingBack : public irr::gui::IGUIElement {
 public:
  explicit GoingBack(irr::IrrlichtDevice* device)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, device->getGUIEnvironment(),
                    device->getGUIEnvironment()->getRootGUIElement(), -1, {}),
        device(device) {}
  void draw() override { pressKey(device, irr::KEY_BROWSER_BACK); }

 private:
  irr::IrrlichtDevice* device;
};

void openingThePanelSetup(benchmark::State& state) {
  const ProgramHome home;
  createStandardConfig(buildFolder() + "media/defaults/").save(home / "data/config.ini");
  const auto device = createWindowDevice(1280, 720);
  Context context(device.get(), (home / "velmora").c_str());
  FrameLoop loop(context);
  const auto open = [&](int times) {
    for (int i = 0; i < times; ++i) {
      const auto pilot = engine::adopt(new GoingBack(device.get()));
      selectPanelSettings(context);
      pilot->remove();
      loop.runFrame();
    }
    return std::pair(residentMegabytes(), device->getVideoDriver()->getTextureCount());
  };
  for (auto _ : state) {
    const auto [memoryBefore, texturesBefore] = open(10);
    const auto [memory, textures] = open(100);
    state.counters["beforeMB"] = memoryBefore;
    state.counters["afterMB"] = memory;
    state.counters["textures"] = textures;
    if (memory > memoryBefore + 1 || textures != texturesBefore)
      state.SkipWithError("the panel setup leaves something behind");
  }
}
BENCHMARK(openingThePanelSetup)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

}  // namespace
