/*
 * Draws a chart onto a canvas in small steps, so that the caller can spread the work over frames.
 * `proceed` runs a state machine that first fills `queue` leaf by leaf, then walks it once for the
 * shapes and, on close maps, again for the texts. `next` and `priority` hold the position between
 * calls, so `enter` must reset them at each change of phase.
 */
#include "map2d/cycle/ChartPass.h"

#include <algorithm>

#include "chart/IChartElementSource.h"
#include "symbols/ChartRenderers.h"
#include "symbols/IMapView.h"

ChartPass::ChartPass(const ChartRenderers& renderers, IMapView& canvas)
    : renderers(renderers), canvas(canvas) {
  renderers.forEach([](IChartElementRenderer& renderer) { renderer.OnPreRender2D(); });
}

bool ChartPass::proceed(IChartElementSource* chart, const IsTimeUp& isTimeUp) {
  if (!chart || !canvas.getConditions().layers.chartElements) phase = DONE;
  if (phase == STARTING) start(*chart);
  while (phase != DONE) {
    if (phase == GATHERING)
      gatherNext(*chart);
    else
      drawNext(*chart);
    // The time is checked after a step, so each call gets on by at least one step even if its time
    // is already up.
    if (phase != DONE && isTimeUp()) return false;
  }
  renderers.forEach([](IChartElementRenderer& renderer) { renderer.OnPostRender2D(); });
  return true;
}

void ChartPass::start(IChartElementSource& chart) {
  const ChartRectangle bounds = canvas.getProjection().getBoundsWithMargin();
  leaves = chart.getOverlappingLeaves(bounds.northWest, bounds.southEast);
  // `gatherNext` takes leaves from the back, so reversing keeps the order that the chart gave.
  std::ranges::reverse(leaves);
  enter(GATHERING);
}

// Takes one entry of the chart, so that at most one element is loaded at a time.
void ChartPass::gatherNext(IChartElementSource& chart) {
  if (leaves.empty()) return enter(SHAPES);
  const IArea* leaf = chart.getArea(leaves.back());
  const auto entries = leaf ? leaf->getEntries() : std::span<const AreaEntry>();
  while (next < entries.size()) {
    const auto& [index, record] = entries[next++];
    const IChartElementRenderer* judge = renderers.get(record.getType());
    if (!judge || !judge->isPotentiallyRenderable(index, canvas.getConditions(), record)) continue;
    // An element can have entries in several leaves. It is marked before it is loaded, so one that
    // can't be loaded isn't tried again.
    if (!gathered.insert(index).second) continue;
    const IChartElement* element = chart.getChartElement(index);
    if (const IChartElementRenderer* renderer = element ? renderers.get(*element) : nullptr)
      queue[renderer->getPriority(*element)].push_back(index);
    return;
  }
  leaves.pop_back();
  next = 0;
}

void ChartPass::drawNext(IChartElementSource& chart) {
  const int index = priority->second[next++];
  const IChartElement* element = chart.getChartElement(index);
  if (IChartElementRenderer* renderer = element ? renderers.get(*element) : nullptr) {
    if (phase == SHAPES)
      renderer->render2D(*element, canvas, index, false);
    else
      renderer->render2DText(*element, canvas, index);
  }
  if (next < priority->second.size()) return;

  if (phase == SHAPES)
    renderers.forEach([&](IChartElementRenderer& each) { each.OnPostPriority2D(canvas, priority->first); });
  next = 0;
  // With priorities 1: {5, 9} and 3: {7}, the shapes are drawn as 5, 9, 7, and then the texts
  // start again at 5.
  if (++priority == queue.end()) enter(phase == SHAPES && areTextsShown() ? TEXTS : DONE);
}

// An empty queue leads straight to DONE, since `drawNext` dereferences `priority` without a check.
void ChartPass::enter(Phase following) {
  phase = following != GATHERING && queue.empty() ? DONE : following;
  priority = queue.begin();
  next = 0;
}

bool ChartPass::areTextsShown() const {
  constexpr double widestWithTexts = 6;
  const MapConditions& map = canvas.getConditions();
  return map.layers.descriptions && map.screenSquareDegrees <= widestWithTexts;
}
