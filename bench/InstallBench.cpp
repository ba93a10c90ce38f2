/*
 * Starts the program in a fresh home, then installs the first package found, and compares the best
 * times of both. The start serves as the measure for the speed of the machine, so the limit is a
 * ratio.
 */
#include "Growth.h"
#include "app/Context.h"
#include "app/StandardConfig.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/Program.h"
#include "updates/UpdateManager.h"

namespace {

// Measures the start from the creation of the window until the standard pages are visible.
void installingThePracticeRegion(benchmark::State& state) {
  double start = 1e9, install = 1e9;
  for (auto _ : state) {
    // A new home for each iteration, so that no installation finds the files of the one before.
    const ProgramHome home;
    createStandardConfig(buildFolder() + "media/defaults/").save(home / "data/config.ini");
    const double begin = getSecs();
    const auto device = createWindowDevice(1280, 720);
    Context context(device.get(), (home / "velmora").c_str());
    start = std::min(start, getSecs() - begin);
    // Without a package, at(0) throws instead of measuring nothing.
    const Package practice = listPackages(context.getPath("media/packages/")).at(0);
    install = std::min(install, secondsOf([&] {
                         if (!context.getUpdateManager().install(practice))
                           state.SkipWithError("not installed");
                       }));
  }
  state.counters["startMs"] = start * 1000;
  state.counters["installMs"] = install * 1000;
  if (install > 10 * start) state.SkipWithError("installing takes too long");
}
BENCHMARK(installingThePracticeRegion)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);

}  // namespace
