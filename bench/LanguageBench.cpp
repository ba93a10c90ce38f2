/*
 * Writes phrase files of 500 and 5000 entries, then times how long a table takes to load each and
 * find one phrase.
 */
#include <string>

#include "Growth.h"
#include "core/language/PhraseTable.h"
#include "support/Devices.h"
#include "support/TempFolder.h"

namespace {

void phrases(benchmark::State& state) {
  const TempFolder folder;
  const auto device = createNullDevice();
  constexpr int normalCount = 500;  // about what a whole language needs
  for (const int scale : {1, 10}) {
    std::string text;
    for (int i = 0; i < normalCount * scale; ++i)
      text += "Class::KEY" + std::to_string(i) + ",Ein Text mit %s und noch etwas mehr;\n";
    writeFile(folder / std::to_string(scale), text);
  }
  measureGrowth(state, 15, [&](int scale) {
    // Loaded anew in each run, so reading the file is what counts. KEY7 is in both files.
    const PhraseTable loaded(device->getFileSystem(), folder / std::to_string(scale));
    benchmark::DoNotOptimize(loaded.getPhrase(L"Class::KEY7"));
  });
}
BENCHMARK(phrases)->Unit(benchmark::kMillisecond);

}  // namespace
