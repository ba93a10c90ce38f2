/*
 * Reads a configuration text, changes a key in each panel and writes it back, for the normal size
 * and ten times that.
 */
#include "Growth.h"
#include "core/ini/IniFile.h"

// A text with `scale` times the size of a standard configuration: 124 panels with a dozen keys each.
static std::string configuration(int scale) {
  IniFile file;
  for (int panel = 0; panel < 124 * scale; ++panel)
    for (int key = 0; key < 12; ++key)
      file.set("P" + std::to_string(panel), "Setting" + std::to_string(key), "a value, with blanks");
  return file.toString();
}

static void readChangeAndWrite(const std::string& text, int panels) {
  IniFile file;
  file.setFromString(text);
  // Each change looks its panel up by name. If that went through all panels, ten times the panels
  // would cost a hundred times as much, far above the limit of 16.
  for (int panel = 0; panel < panels; ++panel) file.get("P" + std::to_string(panel), "Setting5") = "changed";
  benchmark::DoNotOptimize(file.toString());
}

static void iniFileTenTimesAsLong(benchmark::State& state) {
  const std::string normal = configuration(1), tenfold = configuration(10);
  measureGrowth(state, 16,
                [&](int scale) { readChangeAndWrite(scale == 1 ? normal : tenfold, 124 * scale); });
}
BENCHMARK(iniFileTenTimesAsLong)->Unit(benchmark::kMillisecond);
