/*
 * Lays out hypertext pages on a device without a display, to check that the time grows in step
 * with the text, that an unchanged page isn't laid out again, and that pages give back their
 * pictures. The viewer sets a page or opens a file, and a draw of the whole GUI then brings on the
 * work that is measured or counted.
 */
#include "Growth.h"
#include "dialogs/hypertext/HypertextElement.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/TempFolder.h"
#include "support/TestGui.h"

using hypertext::quoteForHTI;

namespace {

// The viewer without a display. So only the layout of a page is measured, not its drawing.
struct Viewer {
  void draw() { device->getGUIEnvironment()->drawAll(); }

  // The device comes first because the members below are built from it. The element is declared
  // last, so its reference is given up before the rest goes.
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  TestGui gui{device.get()};
  TempFolder folder;
  engine::Ref<HypertextElement> element = engine::adopt(new HypertextElement(
      device.get(), {0, 0, 800, 480}, {}, folder / "", device->getGUIEnvironment()->getRootGUIElement()));
};

std::string writeText(int sentences) {
  std::string text;
  while (sentences-- > 0)
    text += "Without a sensor the dial says \"n/A\", and nothing pretends to be level. ";
  // The text contains quotation marks and commas, so it is quoted before it goes between the marks
  // of the page format.
  return "\\T" + quoteForHTI(text) + "\\n";
}

}  // namespace

// Measures one long text, and many short ones.
static void twiceTheTextOnAPage(benchmark::State& state) {
  Viewer viewer;
  viewer.element->setFlexibleFont(&viewer.gui.getFont());
  const auto show = [&](int scale) {
    // Range 0 makes one text of 100 or 200 sentences, range 1 makes 100 or 200 texts of one
    // sentence. The loop below starts at 1 because the first text is already there.
    std::string page = "\\R" + writeText(state.range(0) == 0 ? 100 * scale : 1);
    for (int i = 1; state.range(0) == 1 && i < 100 * scale; ++i) page += "\\" + writeText(1);
    viewer.element->setHTI(page + "\\n");
    viewer.draw();
  };
  // Twice the text should take about twice as long. Quadratic work would take four times as long
  // and fail at 2.3.
  measureGrowth(state, 2.3, show, 2);
}
BENCHMARK(twiceTheTextOnAPage)->DenseRange(0, 1)->Unit(benchmark::kMicrosecond);

// Texts fill their meshes only when they are laid out.
static void layoutsOfAPageThatStays(benchmark::State& state) {
  struct Page : hypertext::IDocElement {
    irr::core::recti layOutForWidth(const hypertext::Style&, int width) override {
      ++layouts;
      return {0, 0, width, 1000};
    }
    void render(const irr::core::vector2di&, const irr::core::recti&, const hypertext::Touch&) override {}
    std::string toHTML() const override { return ""; }
    void print(int) const override {}
    int layouts = 0;
  } page;
  Viewer viewer;
  hypertext::PageView view(viewer.device->getVideoDriver());
  const auto draw = [&] { view.render(page, {.font = &viewer.gui.getFont()}, {0, 0, 800, 480}); };
  // The first layout is due in any case, so it happens before the counting.
  draw();
  for (auto _ : state) {
    const int before = page.layouts;
    draw();
    draw();
    if (page.layouts != before) state.SkipWithError("a page that stays is laid out again");
    // Switching between 0 and 1 makes each iteration a real change of the zoom.
    view.setZoom(view.getZoom() == 0 ? 1 : 0);
    draw();
    draw();
    // The count must rise by exactly one, so a zoom that brings no new layout fails too.
    if (page.layouts != before + 1) state.SkipWithError("a step of the zoom lays out more than once");
  }
}
BENCHMARK(layoutsOfAPageThatStays)->Unit(benchmark::kMicrosecond);

static void picturesOfClosedPages(benchmark::State& state) {
  Viewer viewer;
  for (const char* picture : {"tick", "bin"}) {
    const std::string file = picture + std::string(".png");
    std::filesystem::copy(buildFolder() + "media/" + file, viewer.folder / file);
    writeFile(viewer.folder / picture, "\\F" + file + "\\0\\0\\n");
  }
  const auto open = [&] {
    for (const char* page : {"tick", "bin"}) {
      viewer.element->gotoFile(page);
      viewer.draw();
    }
  };
  open();
  // Counted with the second page open and the first closed. Each later round ends in the same
  // state, so the two counts can be compared.
  const irr::u32 before = viewer.device->getVideoDriver()->getTextureCount();
  for (auto _ : state)
    for (int i = 0; i < 50; ++i) open();
  state.counters["more textures"] = viewer.device->getVideoDriver()->getTextureCount() - before;
  if (viewer.device->getVideoDriver()->getTextureCount() != before)
    state.SkipWithError("pictures of closed pages stay");
}
BENCHMARK(picturesOfClosedPages)->Unit(benchmark::kMillisecond);
