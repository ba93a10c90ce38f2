/*
 * Keeps a chart drawing in tiles up to date without long frames. `isRestartDue` decides whether
 * the tiles are out of date, `restart` empties them and takes over the frame's conditions, and
 * `proceed` fills them one after another within a time limit. `nextTile` is the progress: when it
 * reaches the tile count, the drawing is finished. `draw` shows the tiles in whatever state they
 * are.
 */
#include "map2d/cycle/TileCycle.h"

#include <algorithm>

#include "chart/IChart.h"
#include "map2d/layers/PlanLayer.h"
#include "map2d/view/TurnedDrawing.h"
#include "planning/IPlanningContext.h"
#include "symbols/ChartRenderers.h"

std::unique_ptr<TileCycle> TileCycle::create(IPlanningContext& context, const MapView& view, MapClock clock,
                                             PlanLayer& plan, MapLabels& labels) {
  const irr::video::IVideoDriver* driver = context.getIrrlichtDevice()->getVideoDriver();
  if (!driver->queryFeature(irr::video::EVDF_FRAMEBUFFER_OBJECT)) return nullptr;
  const MosaicLayout layout(view.getScreenSize(), view.getPanel().getSize(), driver->getMaxTextureSize());
  std::unique_ptr<TileCycle> cycle(new TileCycle(context, layout, std::move(clock), plan, labels));
  // An incomplete cycle is destroyed here, and its mosaic gives back the textures it did get.
  return cycle->mosaic.isComplete() ? std::move(cycle) : nullptr;
}

TileCycle::TileCycle(IPlanningContext& context, const MosaicLayout& layout, MapClock clock, PlanLayer& plan,
                     MapLabels& labels)
    : context(context), clock(std::move(clock)), plan(plan), mosaic(context, layout), canvas(labels) {}

// A wide view waits longer, since there is more to draw.
void TileCycle::postpone(const MapFrame& frame) {
  const double area = frame.conditions.screenSquareDegrees;
  // 150 square degrees wait 0.35 s, 100 wait 0.25 s, and 2 don't wait.
  notBefore = frame.now + (area > 100 ? 0.35 : area >= 3 ? 0.25 : 0);
}

bool TileCycle::isRestartDue(const MapFrame& frame, bool isZooming) {
  // Tiles without a usable drawing can't be shown meanwhile, so this doesn't wait for `notBefore`.
  if (!isDrawn) return true;
  const bool isZoomed = frame.conditions.metresPerPixel != canvas.conditions.metresPerPixel;
  // Once stale, the drawing stays so until `restart`, even if the map moves back while `notBefore`
  // holds the restart up.
  isStale = isStale || (isZoomed && !isZooming) || !areTilesFitting(frame);
  return isStale && frame.now >= notBefore;
}

bool TileCycle::areTilesFitting(const MapFrame& frame) {
  IChart* chart = context.getChart();
  return covers(frame.view) &&
         !(chart && altitude.hasChartChanged(*chart, context.getRenderers(), frame.conditions,
                                             mosaic.getLayout().getWhole()));
}

void TileCycle::restart(const MapFrame& frame) {
  pass.reset();
  canvas.clearLabels();
  // The conditions stay fixed until the next restart, so that all tiles match although they are
  // drawn in different frames.
  canvas.conditions = frame.conditions;
  altitude.reset(frame.conditions);
  context.getRenderers().forEach([](IChartElementRenderer& renderer) { renderer.OnPreDrawing2D(); });
  mosaic.restart(frame);
  isDrawn = true;
  isStale = false;
  nextTile = slices = 0;
  postpone(frame);
}

// Each frame draws for a little longer than the one before, so that even the fullest chart is finished after
// a few seconds.
void TileCycle::proceed() {
  if (isFinished()) return;
  constexpr double firstSlice = 0.03, growth = 0.004, longestSlice = 0.15;  // seconds
  // The first frame gets 0.03 s, the eleventh 0.07 s, and from the 31st on each gets 0.15 s.
  const double end = clock() + std::min(firstSlice + growth * slices++, longestSlice);
  const ChartPass::IsTimeUp isTimeUp = [&] { return clock() > end; };
  while (drawTile(isTimeUp) && !isFinished() && !isTimeUp()) {
  }
  // The rest of the frame is drawn to the screen, so the last tile must not remain the render
  // target.
  engine::setRenderTarget(context.getIrrlichtDevice()->getVideoDriver(), nullptr, false, 0);
}

// True when the tile is done.
bool TileCycle::drawTile(const ChartPass::IsTimeUp& isTimeUp) {
  mosaic.drawInto(nextTile);
  // A pass left over from an earlier frame goes on where it stopped, with the projection it began
  // with.
  if (!pass) {
    canvas.projection = mosaic.getLayout().getTile(nextTile);
    pass.emplace(context.getRenderers(), canvas);
  }
  const bool hasElements = canvas.conditions.screenSquareDegrees <= maxElementDrawArea;
  if (!pass->proceed(hasElements ? context.getChart() : nullptr, isTimeUp)) return false;
  // The plan comes last, so that its lines lie above the tile's elements.
  plan.drawLines(canvas.conditions, canvas.projection);
  pass.reset();
  ++nextTile;
  return true;
}

void TileCycle::draw(const MapFrame& frame) {
  mosaic.draw(frame);
  if (isFinished() && !isStale) return;
  // While the chart is drawn the tiles may lack the flight plan, so the next legs are drawn directly.
  constexpr int mostLaterLegs = 7;
  const TurnedDrawing turned(*context.getDrawer(), frame.view);
  plan.drawLines(frame.conditions, frame.view.getProjection(), mostLaterLegs);
}
