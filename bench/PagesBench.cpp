#include "HeapMemory.h"
#include "Leftovers.h"
#include "panels/PanelManager.h"

// Turns through all standard pages. The heap is measured, since the other memory is the renderer's.
static void turningPages(benchmark::State& state) {
  measureLeftovers(
      state, 80, 1000, [](Context& context) { context.getPanelManager().nextPage(); },
      [] { return heapBytes() / 1e6; });
}
BENCHMARK(turningPages)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);
