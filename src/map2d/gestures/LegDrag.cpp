/*
 * Turns a finger's press, moves and release into a change of the flight plan: a leg's end moved, a
 * leg inserted or a leg deleted. `press` picks the leg and fills `drag`, the state that the other
 * methods share. `move` keeps its point and snapped symbol up to date, and `release` hands them to
 * `drop`. Until then the plan stays as it is, and `draw` shows only a preview. Each drag ends in
 * `cancel`, which gives the view its former mode back.
 */
#include "map2d/gestures/LegDrag.h"

#include <algorithm>

#include "chart/IChart.h"
#include "core/time/Timing.h"
#include "gui/EngineHelpers.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapFrame.h"
#include "map2d/cycle/MapCanvas.h"
#include "map2d/layers/PlanLayer.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "symbols/ChartRenderers.h"

using irr::core::recti;
using irr::core::vector2df;

LegDrag::LegDrag(IPlanningContext& context, const IPanel& panel, MapView& view)
    : context(context),
      panel(panel),
      view(view),
      painter(context),
      bin(getPictureTexture(context, "media/garbage.png")),
      line(getPictureTexture(context, "media/line.png")),
      knob(getPictureTexture(context, "media/procnob.png")),
      handle(getPictureTexture(context, "media/drag.png")) {}

// Of the legs still to fly, finds the one whose place is nearest to the point, and less than a knob's size
// away. Of equally near legs it takes the first.
template <class GetPlace>
static IProcedure* findNearestLeg(const FlightPlan& plan, const MapFrame& frame, const vector2df& point,
                                  const GetPlace& getPlace) {
  IProcedure* nearest = nullptr;
  // The knob's size is the first limit, and each hit lowers it. With a size of 40 and legs at 50,
  // 30 and 30 pixels, the 50 is refused, the first 30 is taken, and the second fails because it
  // isn't less.
  float shortest = PlanLayer::getKnobSize(frame.conditions);
  for (const FlightPlan::Leg& leg : plan.getRemainingProcedures()) {
    const std::optional<ChartPosition> place = getPlace(*leg);
    // A leg without a place gets the limit itself as its distance, so the next line skips it.
    const float distance = place ? frame.view.toPanel(*place).getDistanceFrom(point) : shortest;
    if (distance >= shortest) continue;
    shortest = distance;
    nearest = leg.get();
  }
  return nearest;
}

bool LegDrag::press(const MapFrame& frame, const vector2df& point) {
  const bool isAllowed = frame.settings.layers.succeedingProcedures && view.getMode() != MapView::TRACK_UP &&
                         !context.getPanelManager().isAccidentalChangeLocked();
  if (!isAllowed) return false;
  const auto getKnob = [](const IProcedure& leg) {
    return leg.isDraggable() ? std::optional(leg.getLocationPosition()) : std::nullopt;
  };
  const auto getPointOfPath = [&](const IProcedure& leg) {
    const auto closest = leg.findClosest(view.toPosition(point), frame.conditions.altitudeMetres.value_or(0));
    return closest ? std::optional(closest->position) : std::nullopt;
  };
  const FlightPlan& plan = context.getProcedureManager();
  // The knobs are tried before the paths. If both competed by distance, a path 5 pixels away would
  // beat a knob 30 pixels away, and the finger would insert a leg where it meant to move an end.
  IProcedure* byKnob = findNearestLeg(plan, frame, point, getKnob);
  IProcedure* leg = byKnob ? byKnob : findNearestLeg(plan, frame, point, getPointOfPath);
  if (!leg) return false;

  // Track up was refused above, so the drag can only return to the free mode or to north up.
  drag = Drag{leg, byKnob != nullptr, view.isFree() ? MapView::FREE : MapView::NORTH_UP};
  view.setMode(MapView::NORTH_UP);  // hides the free map's buttons and cross
  move(frame, point);
  return true;
}

void LegDrag::move(const MapFrame& frame, const vector2df& point) {
  drag->point = point;
  drag->snapElement.reset();
  // Over the bin nothing snaps, or a symbol beneath it would keep the leg from being thrown away.
  if (!getBin().isPointInside(roundToPixel(point))) snap(frame);
}

// Snaps the drag to the nearest symbol on the map that can be flown to.
void LegDrag::snap(const MapFrame& frame) {
  IChart* chart = context.getChart();
  const IProcedureFactory* direct = context.getProcedureManager().findProcedureFactory(IProcedure::DIRECT);
  if (!chart || !direct) return;
  // This limit is on the ground, the knob's size is on the screen, and the tighter one counts. At
  // 10 pixels to the mile, 5 miles are 50 pixels, so a knob of 40 decides; at 4 pixels to the mile
  // they are only 20.
  constexpr double farthestNauticalMiles = 5;
  const MapCanvas canvas(frame.conditions, view.getProjection());
  // A copy, since the loop moves `drag->point` onto symbols, while distances must still count from
  // the finger.
  const vector2df finger = drag->point;
  float shortest = PlanLayer::getKnobSize(frame.conditions);
  for (const int index :
       chart->findChartElementsInVicinity(view.toPosition(finger), farthestNauticalMiles, false)) {
    const IChartElement* element = chart->getChartElement(index);
    if (!element || !direct->areProceduresPossible(element)) continue;
    const vector2df place = view.toPanel(element->getPosition());
    const IChartElementRenderer* renderer = context.getRenderers().get(*element);
    if (place.getDistanceFrom(finger) >= shortest || !renderer ||
        !renderer->isMouseOver2D(canvas, *element, index, roundToPixel(place)))
      continue;
    shortest = place.getDistanceFrom(finger);
    drag->snapElement = index;
    drag->point = place;
  }
}

void LegDrag::release(const MapFrame& frame, const vector2df& point) {
  move(frame, point);
  if (view.isInPanel(roundToPixel(point))) drop();
  cancel();
}

void LegDrag::drop() {
  ProcedureManager& plan = context.getProcedureManager();
  const auto [leg, movesEnd, formerMode, point, element] = *drag;
  const ChartPosition position = view.toPosition(point);
  // The finger may be beside the bin while the symbol it has snapped to lies inside; then the
  // symbol counts.
  if (!element && getBin().isPointInside(roundToPixel(point))) {
    if (!movesEnd) return;
    plan.deleteProcedure(leg);
  } else if (!movesEnd) {
    // Pulling the path from A to B onto X gives A, X, B: the held leg stays, and now follows the
    // new one.
    plan.addProcedureBeforeOther(element ? plan.createDirectTo(*element) : plan.createDirectTo(position),
                                 leg);
  } else if (element) {
    leg->dragTo(context.getChart(), *element);
  } else {
    leg->dragTo(position);
  }
  // A leg whose end is dropped on its neighbour's end would have no length.
  constexpr double shortestLegNauticalMiles = 0.01;
  // The removal judges the courses, so they must be computed anew first. The limit is about 19
  // metres.
  plan.calculateCourseList();
  plan.removeProceduresWithShortCourseLists(shortestLegNauticalMiles, true);
}

void LegDrag::cancel() {
  if (drag) view.setMode(drag->formerMode);
  drag.reset();
}

void LegDrag::checkLeg() {
  const auto legs = context.getProcedureManager().getRemainingProcedures();
  // Only addresses are compared: the leg may have been deleted already, so it must not be read
  // here.
  if (drag && std::ranges::find(legs, drag->leg, &FlightPlan::Leg::get) == legs.end()) cancel();
}

recti LegDrag::getBin() const {
  const irr::core::vector2di corner(view.getPanel().getSize());
  return {corner - 3 * context.getRecommendedButtonWidth() / 4, corner};
}

// The point to which the course will lead on from the finger.
std::optional<ChartPosition> LegDrag::getFarEnd() const {
  if (!drag->movesEnd) return drag->leg->getFinalPosition();
  const auto legs = context.getProcedureManager().getRemainingProcedures();
  // Stepping on by one needs the leg to be in the list, which `checkLeg` has to ensure beforehand.
  // After the last leg there is nothing to lead on to, and only the line from the start is drawn.
  const auto following = std::ranges::find(legs, drag->leg, &FlightPlan::Leg::get) + 1;
  return following == legs.end() ? std::nullopt : (*following)->getFinalPosition();
}

void LegDrag::draw(const MapFrame& frame) {
  const recti binPlace = getBin();
  const irr::u32 bright = 250 + 5 * blink(),
                 other = binPlace.isPointInside(roundToPixel(drag->point)) ? 0 : bright;
  drawSymbol(context, bin, toFloatPixel(binPlace.getCenter()), binPlace.getWidth(), 0,
             {255, bright, other, other});

  const int width = std::max<int>(2, 0.0075 * frame.conditions.screenScale);
  for (const std::optional<ChartPosition>& end : {drag->leg->getStartPosition(), getFarEnd()})
    if (end)
      painter.drawLine(
          {view.getProjection().toPixelOrBeyondEdge(*end, view.toPosition(drag->point)), drag->point}, line,
          0xFFFF0000, width);
  drawSnapElement(frame);
  drawSymbol(context, knob, drag->point, PlanLayer::getKnobSize(frame.conditions));
  drawSymbol(context, handle, drag->point, 1.5f * context.getRecommendedButtonHeight(), 0,
             frame.style.dragIconColor);
}

// Marks the element under the finger. The finger hides its name, so that is shown at the top, below the
// panels that cover the map there.
void LegDrag::drawSnapElement(const MapFrame& frame) {
  IChart* chart = context.getChart();
  const IChartElement* element =
      chart && drag->snapElement ? chart->getChartElement(*drag->snapElement) : nullptr;
  IChartElementRenderer* renderer = element ? context.getRenderers().get(*element) : nullptr;
  if (!renderer) return;
  MapCanvas canvas(frame.conditions, view.getProjection());
  renderer->render2D(*element, canvas, *drag->snapElement, true);

  const recti& place = view.getPanel();
  int top = place.UpperLeftCorner.Y, bottom = place.LowerRightCorner.Y;
  // The rows are asked for in screen coordinates, and only for the middle column. If the panel
  // starts at 100 and another covers it down to 140, `top` becomes 140, and then 40 when counted
  // from the panel's corner.
  context.getPanelManager().getFreeRows(top, bottom, &panel, place.getCenter().X);
  top -= place.UpperLeftCorner.Y;
  const std::wstring title = renderer->getTitles(*element, context.getUnitConverter()).title;
  const recti bar(0, top, place.getWidth(), top + measureText(context, title).Height);
  fillBox(context, bar, selectedColor);
  drawCentredText(context, title, bar, 0xFF000000);
}
