#include "Leftovers.h"
#include "panels/PanelManager.h"

// Turns through all standard pages.
static void turningPages(benchmark::State& state) {
  measureLeftovers(state, 80, 1000, [](Context& context) { context.getPanelManager().nextPage(); });
}
BENCHMARK(turningPages)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);
