#include "Leftovers.h"
#include "panels/setup/PanelSetup.h"
#include "support/Finger.h"

namespace {

// An element that presses the Back key as soon as it is drawn, which closes the dialog.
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
  measureLeftovers(state, 10, 100, [](Context& context) {
    const auto pilot = engine::adopt(new GoingBack(context.getIrrlichtDevice()));
    arrangePages(context);
    pilot->remove();
  });
}
BENCHMARK(openingThePanelSetup)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

}  // namespace
