/*
 * Joins the selection under the cross, the buttons and the list of elements into the free map.
 * Update renews the selection first, because the buttons and the list are then fitted to its
 * indices and its current place. A press changes that place, and getDestination and drawSelected
 * read it back from the selection.
 */
#include "map2d/controls/FreeView.h"

#include <cmath>

#include "gui/EngineHelpers.h"
#include "map2d/MapDrawing.h"
#include "map2d/MapFrame.h"
#include "map2d/controls/ScaleBar.h"
#include "map2d/cycle/MapCanvas.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "symbols/IChartElementRenderer.h"

FreeView::FreeView(IPlanningContext& context, const irr::core::recti& panel)
    : context(context),
      cross(getPictureTexture(context, "media/cross.png")),
      greenCross(getPictureTexture(context, "media/crossGreen.png")),
      buttons(context, panel),
      selection(context),
      list(context) {}

// Takes back the point that update has set, since the cross is gone with this object.
FreeView::~FreeView() { context.getPanelManager().setInterestingPoint(nullptr); }

void FreeView::update(const MapFrame& frame) {
  context.getPanelManager().setInterestingPoint(&frame.view.getProjection().centre);
  selection.update(frame);
  buttons.showSelection(selection.getIndices().size(), getDestination().has_value());
  constexpr double gapShare = 0.005;
  // Button places count from the screen's corner but the list's boxes from the panel's, hence the
  // subtraction. The gap is 5 pixels at a screen scale of 1000.
  list.update(selection, buttons.getPlace(MapButtons::NEXT) - frame.view.getPanel().UpperLeftCorner,
              std::lround(gapShare * frame.conditions.screenScale));
}

void FreeView::renewSelection() {
  selection.invalidate();
  // The new indices may equal the old ones, and SelectionList::update would then keep its old
  // boxes. An emptied list is laid out anew.
  list.clear();
}

bool FreeView::press(const irr::core::vector2di& point) {
  const std::optional<std::size_t> listed = list.find(point);
  selection.setCurrentPlace(listed.value_or(0));
  return listed.has_value();
}

std::optional<int> FreeView::getDestination() const {
  const std::optional<CrossSelection::Entry> current = selection.getCurrent();
  if (!current || !context.getProcedureManager().areProceduresPossible(&current->element))
    return std::nullopt;
  return current->index;
}

void FreeView::drawSelected(const MapFrame& frame) {
  MapCanvas canvas(frame.conditions, frame.view.getProjection());
  if (const std::optional<CrossSelection::Entry> current = selection.getCurrent())
    current->renderer.render2D(current->element, canvas, current->index, true);
}

void FreeView::draw(const MapFrame& frame) {
  constexpr double crossShare = 0.05929275;
  drawSymbol(context, selection.getIndices().empty() ? cross : greenCross,
             frame.view.toPanel(frame.view.getProjection().centre),
             int(crossShare * frame.conditions.screenScale));
  drawDistanceAndScale(context, frame);
  list.draw();
  // Spans the eight buttons from DIRECT down to HELP; NEXT stands to the left of this column.
  const irr::core::recti column(buttons.getPlace(MapButtons::DIRECT).UpperLeftCorner,
                                buttons.getPlace(MapButtons::HELP).LowerRightCorner);
  context.getPanelManager().getMessages().keepInSight(column, PlacesInSight::USEFUL);
}
