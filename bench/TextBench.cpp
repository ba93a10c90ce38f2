#include "Growth.h"
#include "gui/text/BMFontLoader.h"
#include "gui/text/FlexibleFont.h"
#include "gui/text/WordWrap.h"
#include "support/Devices.h"
#include "support/Paths.h"

namespace {

// The real font without a display. So only the layout of a text is measured, not its drawing.
struct Text {
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  engine::Ref<FlexibleFontManager> manager =
      engine::Ref<FlexibleFontManager>::adopt(new FlexibleFontManager(device.get()));
  FlexibleFont* font;

  Text() {
    manager->addFontLoader(engine::Ref<BMFontLoader>::adopt(new BMFontLoader(manager.get())).get());
    font = manager->getFont((buildFolder() + "media/sdff/b612-bold.fnt").c_str());
  }
};

std::wstring repeat(const std::wstring& text, int times) {
  std::wstring result;
  while (times-- > 0) result += text;
  return result;
}

const std::wstring sentence = L"Cleared to land runway 25, wind 240 degrees 8 knots. ";

}  // namespace

static void tenTimesTheTextToLayOut(benchmark::State& state) {
  Text text;
  MeshBuffer2D mesh;
  measureGrowth(state, 12, [&](int scale) {
    mesh.Vertices.set_used(0);
    mesh.Indices.set_used(0);
    text.font->fillMeshBuffer(mesh, repeat(sentence, 30 * scale).c_str(), 4, true,
                              irr::video::SColor(0xFFFFFFFF), 0, nullptr, irr::video::EMT_SOLID, true, true);
  });
}
BENCHMARK(tenTimesTheTextToLayOut)->Unit(benchmark::kMicrosecond);

// Wraps a text with ten times as many lines: as one paragraph, as many, and without any space.
static void tenTimesTheLinesToWrap(benchmark::State& state) {
  Text text;
  const std::wstring paragraph = state.range(0) == 0   ? sentence
                                 : state.range(0) == 1 ? sentence + L'\n'
                                                       : L"unbroken";
  measureGrowth(state, 12, [&](int scale) {
    benchmark::DoNotOptimize(makeWordWrappedText(repeat(paragraph, 200 * scale), 400, text.font, true, true));
  });
}
BENCHMARK(tenTimesTheLinesToWrap)->DenseRange(0, 2)->Unit(benchmark::kMicrosecond);

// A page whose texts stay the same must take much less time than one whose texts all change.
static void textsThatStay(benchmark::State& state) {
  Text text;
  int fresh = 100;
  const auto drawPage = [&](bool changes) {
    return secondsOf([&] {
      for (int i = 0; i < 100; ++i)
        text.font->draw((sentence + std::to_wstring(changes ? fresh++ : i)).c_str(),
                        irr::core::recti(0, 0, 800, 480), irr::video::SColor(0xFFFFFFFF));
    });
  };
  drawPage(false);
  double staying = 1e9, changing = 1e9;
  for (auto _ : state) {
    staying = std::min(staying, drawPage(false));
    changing = std::min(changing, drawPage(true));
  }
  state.counters["share"] = staying / changing;
  if (2 * staying > changing) state.SkipWithError("texts that stay are laid out again");
}
BENCHMARK(textsThatStay)->Unit(benchmark::kMicrosecond);
