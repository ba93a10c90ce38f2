/*
 * Measures how filling and scrolling a list grow with its rows. A finger pushes the list or new
 * rows replace the old ones, and drawing the GUI then makes the layout happen. Ten times the rows
 * may take up to twelve times as long.
 */
#include "Growth.h"
#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/widgets/AggregatableGUIElementAdapter.h"
#include "gui/elements/widgets/BeautifulCheckBox.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/TestGui.h"

using engine::adopt;

namespace {

// A list with rows of all kinds of elements, without a display. So only its layout is measured, not its
// drawing.
struct List {
  void fill(int rows) {
    // Starts from an empty list, so a repeated fill replaces the rows instead of adding to them.
    view->clear();
    using irr::gui::EGUIA_CENTER;
    const irr::video::SColor white(0xFFFFFFFF);
    for (int i = 0; i < rows; ++i) {
      const auto label =
          adopt(new BeautifulGUIText(L"Wing span", white, 0, nullptr, false, true, env, 1, -1, 1));
      const auto box = adopt(new BeautifulCheckBox(L"Known", white, 0, nullptr, false, true, env, 1, -1, 1));
      const auto hint = addAggregatableStaticText(env, L"From tip to tip", EGUIA_CENTER, EGUIA_CENTER, 1);
      const auto button = adopt(new BeautifulGUIButton(env, 1, 1, false, true, false, {}, {}, -1));
      view->addSubElement(adopt(new AggregateGUIElement(env, 0.1f, 1, 0.1f, 1, false, true, false,
                                                        {label, box, hint, button}, {}, true, 5)));
    }
    // Drawing belongs to filling, so the layout of the new rows is part of the time.
    env->drawAll();
  }

  void pushAndDraw() {
    finger.press(100, 300);
    // The finger goes up by 10 and then by 20 more, with a draw after each step, so the list is
    // drawn while it is being pushed.
    for (const int y : {290, 270}) {
      finger.move(100, y);
      env->drawAll();
    }
    finger.lift();
    // Back to the top without this, the pushes would add up and later runs would start elsewhere.
    view->setScrollPosition(0, false);
    env->drawAll();
  }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  TestGui gui{device.get()};
  irr::gui::IGUIEnvironment* env = device->getGUIEnvironment();
  Finger finger{device.get()};
  engine::Ref<AggregateGUIElement> view =
      adopt(new AggregateGUIElement(env, 1, 1, 1, 1, false, false, true, {}, {}, false, 3, nullptr,
                                    env->getRootGUIElement(), irr::core::recti(0, 0, 800, 480)));
};

}  // namespace

static void tenTimesTheRowsToScroll(benchmark::State& state) {
  List normal, tenfold;
  // Both lists are filled before the timing, so just the scrolling is compared.
  normal.fill(100);
  tenfold.fill(1000);
  measureGrowth(state, 12, [&](int scale) { (scale == 1 ? normal : tenfold).pushAndDraw(); });
}
BENCHMARK(tenTimesTheRowsToScroll)->Unit(benchmark::kMicrosecond);

static void tenTimesTheRowsToFillIn(benchmark::State& state) {
  List list;
  measureGrowth(state, 12, [&](int scale) { list.fill(100 * scale); });
}
BENCHMARK(tenTimesTheRowsToFillIn)->Unit(benchmark::kMillisecond);
