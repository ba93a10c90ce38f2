/*
 * Checks what stays behind when the settings are reloaded, and that remote calls cost neither
 * memory nor a thread while nobody calls.
 */
#include "Allocations.h"
#include "Leftovers.h"
#include "app/RemoteCalls.h"

namespace {

void applyingSettings(benchmark::State& state) {
  measureLeftovers(state, 10, 100, [](Context& context) { context.requestSettingsReload(false); });
}
BENCHMARK(applyingSettings)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

// Linux keeps one directory per thread here.
long countThreads() { return std::ranges::distance(std::filesystem::directory_iterator("/proc/self/task")); }

void remoteCallsAtRest(benchmark::State& state) {
  const ProgramHome home;
  const auto device = createNullDevice();
  Context context(device.get(), (home / "velmora").c_str());
  // Counted before the calls are built, so a thread that they start counts, whereas their first
  // allocations don't.
  const long threads = countThreads();
  RemoteCalls calls(context);
  const std::size_t allocations = allocationCount();
  for (auto _ : state) calls.client.update();
  if (allocationCount() != allocations) state.SkipWithError("a frame takes memory");
  if (countThreads() > threads) state.SkipWithError("a thread runs without a call");
}
BENCHMARK(remoteCallsAtRest)->Iterations(100000);

}  // namespace
