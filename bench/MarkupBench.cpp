/*
 * Lays out markup pages in a viewer without a display and checks how the cost grows, that an
 * unchanged page isn't laid out again, and that changing pages leaves no textures behind. Setting
 * code or opening a file is followed by drawAll, which makes the page do its work. Baselines are
 * read after a first drawAll.
 */
#include "Growth.h"
#include "dialogs/markup/AMLGUIElement.h"
#include "support/Elements.h"
#include "support/TempFolder.h"
#include "support/TestApp.h"

namespace {

// A viewer of markup pages without a display. So only their layout is measured, not their drawing.
struct Viewer {
  // The order of the members matters: `env` comes from the app's device, and `page` needs both.
  TestApp app;
  irr::gui::IGUIEnvironment* env = app.device->getGUIEnvironment();
  engine::Ref<AMLGUIElement> page =
      engine::adopt(new AMLGUIElement(&app, 1, 1, false, {4, 4, 10, -1}, "", "", nullptr,
                                      env->getRootGUIElement(), irr::core::recti(0, 0, 800, 480)));
};

const std::string sentence = "Cleared to land runway 25, wind 240 degrees 8 knots. ";

std::string repeat(const std::string& text, int times) {
  std::string result;
  while (times-- > 0) result += text;
  return result;
}

std::string paragraph(int sentences) { return "<text>" + repeat(sentence, sentences) + "</text>"; }

}  // namespace

// The text grows by more paragraphs, and by longer ones.
static void twiceTheMarkupTextToLayOut(benchmark::State& state) {
  Viewer viewer;
  const bool isOneText = state.range(0);
  measureGrowth(
      state, 2.3,
      [&](int scale) {
        // At scale 1 this is either one text of 100 sentences or 20 texts of ten sentences each.
        // Both grow in proportion to the scale.
        const std::string text = isOneText ? paragraph(100 * scale) : repeat(paragraph(10), 20 * scale);
        viewer.page->setCode("<aggregate>" + text + "</aggregate>");
        viewer.env->drawAll();
      },
      2);
}
BENCHMARK(twiceTheMarkupTextToLayOut)->DenseRange(0, 1)->Unit(benchmark::kMicrosecond);

static void markupPageThatStays(benchmark::State& state) {
  Viewer viewer;
  viewer.page->setCode("<aggregate>" + repeat(paragraph(1), 20) + "</aggregate>");
  viewer.env->drawAll();
  const auto texts = findAll<BeautifulGUIText>(viewer.page.get());
  // Sums the change numbers of all vertex buffers, so a refill of any text shows up even if its
  // content stays the same.
  const auto countFills = [&] {
    irr::u32 count = 0;
    for (auto* text : texts) count += text->getMeshBuffer().getChangedID_Vertex();
    return count;
  };
  const irr::u32 fills = countFills();
  for (auto _ : state) viewer.env->drawAll();
  // A rebuilt page would show new text elements, and a refilled one a higher sum, so both are
  // compared.
  if (findAll<BeautifulGUIText>(viewer.page.get()) != texts || countFills() != fills)
    state.SkipWithError("a page that hasn't changed is laid out again");
}
BENCHMARK(markupPageThatStays)->Unit(benchmark::kMicrosecond);

static void markupPagesInTurn(benchmark::State& state) {
  const TempFolder folder;
  Viewer viewer;
  // The pages share tick.png, and only the first shows bin.png, so each change of page drops or
  // brings back a picture.
  const std::string pages[] = {folder / "one.aml", folder / "two.aml"};
  for (const char* picture : {"bin.png", "tick.png"})
    std::filesystem::copy_file(viewer.app.getPath(std::string("media/") + picture), folder / picture);
  writeFile(pages[0], R"(<link href="two.aml"><img src="bin.png"/><img src="tick.png"/></link>)");
  writeFile(pages[1], R"(<link href="one.aml"><img src="tick.png"/></link>)");
  const auto openBoth = [&] {
    for (const std::string& page : pages) {
      viewer.page->gotoFile(page);
      viewer.env->drawAll();
    }
  };
  // The first round loads the pictures, so the baseline already includes them.
  openBoth();
  const irr::u32 textures = viewer.app.device->getVideoDriver()->getTextureCount();
  for (auto _ : state) openBoth();
  if (viewer.app.device->getVideoDriver()->getTextureCount() != textures)
    state.SkipWithError("pages leave textures behind");
}
BENCHMARK(markupPagesInTurn)->Iterations(50)->Unit(benchmark::kMillisecond);
