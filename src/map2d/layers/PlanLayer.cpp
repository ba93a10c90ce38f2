/*
 * Draws the remaining legs of the plan in two separate passes: their paths as textured lines, and
 * their locations as knobs. The first remaining leg is the current one and gets its own look. The
 * lines need just a projection, whereas the knobs need the whole frame, because they are placed in
 * the panel.
 */
#include "map2d/layers/PlanLayer.h"

#include <algorithm>

#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapFrame.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"

PlanLayer::PlanLayer(IPlanningContext& context)
    : context(context),
      course(getPictureTexture(context, "media/course.png")),
      entry(getPictureTexture(context, "media/entry.png")),
      proceeding(getPictureTexture(context, "media/proceeding.png")),
      knob(getPictureTexture(context, "media/procnob.png")) {}

void PlanLayer::drawLines(const MapConditions& map, const MapProjection& projection,
                          std::size_t mostLaterLegs) {
  const auto legs = context.getProcedureManager().getRemainingProcedures();
  if (legs.empty()) return;
  constexpr double widthShare = 0.0164437;
  const float width = widthShare * map.screenScale;
  // The subtraction can't wrap round, because an empty list has returned above. Five legs and a
  // limit of 2 give 2 later legs.
  const std::size_t laterLegs =
      map.layers.succeedingProcedures ? std::min(legs.size() - 1, mostLaterLegs) : 0;
  for (const auto& leg : legs.subspan(1, laterLegs)) drawProcedure(*leg, projection, width, false);
  // The current leg is drawn last, so that it lies over the later ones where they cross.
  drawProcedure(*legs.front(), projection, width, true);
}

// Draws a separate line for each part of the path that is an entry, and for each that isn't. Each line
// reaches to the first point of the next.
void PlanLayer::drawProcedure(const IProcedure& leg, const MapProjection& projection, float width,
                              bool isCurrent) {
  const CourseList& path = leg.getCourseList();
  // `points` is a member that is emptied without giving up its memory, which saves allocations for
  // each line.
  points.set_used(0);
  for (std::size_t i = 0; i < path.size(); ++i) {
    const irr::core::vector2df point = projection.toPixel(path[i].position);
    points.push_back(point);
    // With the highlights yes, yes, no, no, points 0 to 2 form an entry line and points 2 to 3 a
    // course line. The point before the change decides the picture, so the last point's own
    // highlight has no effect. A path with a single point draws nothing.
    const bool endsStretch = i > 0 && (i + 1 == path.size() || path[i].highlight != path[i - 1].highlight);
    if (!endsStretch) continue;
    constexpr float patternsPerPixel = 0.1f;
    irr::video::ITexture* strip = !isCurrent ? proceeding : path[i - 1].highlight ? entry : course;
    context.getDrawer()->drawPolygon(points, 0xFFFFFFFF, width, patternsPerPixel, strip, false, 0.5f, true);
    points.set_used(0);
    // The next line starts at the same point, or there would be a gap between the two.
    points.push_back(point);
  }
}

float PlanLayer::getKnobSize(const MapConditions& map) { return 0.025 * map.screenScale; }

void PlanLayer::drawKnobs(const MapFrame& frame, const IProcedure* dragged) {
  if (context.getPanelManager().isAccidentalChangeLocked()) return;
  for (const auto& leg : context.getProcedureManager().getRemainingProcedures()) {
    // `dragged` may be null; then no leg is left out on its account.
    if (leg.get() == dragged || leg->getLocationType() == IProcedure::NO_LOCATION) continue;
    const irr::core::vector2df place = frame.view.toPanel(leg->getLocationPosition());
    if (frame.view.isInSight(place))
      drawSymbol(context, knob, place, getKnobSize(frame.conditions), 0,
                 leg->isDraggable() ? 0xFFFFFFFF : 0xDCBEBEBE);
  }
}
