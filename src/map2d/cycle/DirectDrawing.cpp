/*
 * Draws elements and plan straight to the screen in each frame, with a pass that never runs out of
 * time. The canvas outlives the frames and remembers which elements have given their labels, so
 * these are added once per `restart`.
 */
#include "map2d/cycle/DirectDrawing.h"

#include "chart/IChart.h"
#include "map2d/MapFrame.h"
#include "map2d/cycle/ChartPass.h"
#include "map2d/layers/PlanLayer.h"
#include "map2d/view/TurnedDrawing.h"
#include "planning/IPlanningContext.h"
#include "symbols/ChartRenderers.h"

bool DirectDrawing::isRestartDue(const MapFrame& frame, bool) {
  const MapProjection& view = frame.view.getProjection();
  if (!labelledView || labelledView->latitudePerPixel != view.latitudePerPixel) return true;
  // The old centre is measured in pixels of the present view. With a margin of 100, the labels are
  // gathered anew once the map has moved by more than 100 pixels.
  return view.toPixel(labelledView->centre).getDistanceFrom(view.toPixel(view.centre)) > view.margin;
}

void DirectDrawing::restart(const MapFrame& frame) {
  canvas.clearLabels();
  labelledView = frame.view.getProjection();
}

void DirectDrawing::draw(const MapFrame& frame) {
  canvas.conditions = frame.conditions;
  canvas.projection = frame.view.getProjectionForAnyHeading();
  const ChartRenderers& renderers = context.getRenderers();
  renderers.forEach([](IChartElementRenderer& renderer) { renderer.OnPreDrawing2D(); });
  const TurnedDrawing turned(*context.getDrawer(), frame.view, canvas.projection.size);
  const bool hasElements = canvas.conditions.screenSquareDegrees <= maxElementDrawArea;
  ChartPass(renderers, canvas).proceed(hasElements ? context.getChart() : nullptr, [] { return false; });
  plan.drawLines(canvas.conditions, canvas.projection);
}
