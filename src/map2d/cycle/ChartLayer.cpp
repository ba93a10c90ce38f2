/*
 * Shows the chart by one of two ways of drawing, in tiles or directly, and puts the labels and a
 * notice over it. IsRestartDue creates the drawing when there is none or the panel's size has
 * changed, so it must have run before drawLabels and drawNotice, which need one. The methods that
 * just pass news on do nothing while there is no drawing.
 */
#include "map2d/cycle/ChartLayer.h"

#include "core/Logger.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/ClippedViewPort.h"
#include "gui/skin/Skin.h"
#include "gui/text/FontScale.h"
#include "map2d/MapDrawing.h"
#include "map2d/cycle/DirectDrawing.h"
#include "map2d/cycle/TileCycle.h"
#include "planning/IPlanningContext.h"

using irr::core::recti;
using irr::core::vector2di;

ChartLayer::ChartLayer(IPlanningContext& context, PlanLayer& plan, MapClock clock, bool useTiles)
    : context(context), plan(plan), clock(std::move(clock)), useTiles(useTiles), labels(context) {}

void ChartLayer::invalidate() {
  if (drawing) drawing->invalidate();
}

void ChartLayer::addLateLabels() {
  if (drawing) drawing->addLateLabels();
}

void ChartLayer::postpone(const MapFrame& frame) {
  if (drawing) drawing->postpone(frame);
}

void ChartLayer::forgetTiles() {
  if (drawing) drawing->forgetTiles();
}

bool ChartLayer::isRestartDue(const MapFrame& frame, bool isZooming) {
  if (!drawing || panelSize != frame.view.getPanel().getSize()) createDrawing(frame.view);
  return drawing->isRestartDue(frame, isZooming);
}

void ChartLayer::createDrawing(const MapView& view) {
  drawing.reset();  // first, so that the new drawing can use its textures
  panelSize = view.getPanel().getSize();
  // This may give nothing. Then, as without tiles, a DirectDrawing is made, so a drawing exists
  // when the method returns.
  if (useTiles) drawing = TileCycle::create(context, view, clock, plan, labels);
  if (drawing) return;
  if (useTiles) writeLog("No FBOs supported, Rendering may be slow...\n");
  drawing = std::make_unique<DirectDrawing>(context, plan, labels);
}

void ChartLayer::drawLabels(const MapFrame& frame) {
  if (!drawing->isFinished()) return;
  const recti screen = getScreenArea(context);
  // Must live until the labels are drawn, which may use the whole screen.
  const ClippedViewPort whole(context.getIrrlichtDevice()->getVideoDriver(), &screen);
  labels.draw(frame.view);
}

void ChartLayer::drawNotice(const MapView& view) {
  FlexibleFont* font = context.getFlexibleFont();
  const NinePatch* plate = context.getSkin().getNinePatch("drawing");
  // Even a finished drawing gets the notice while it doesn't cover the view.
  if ((drawing->isFinished() && drawing->covers(view)) || !font || !plate) return;
  const int width = 1.25 * context.getRecommendedButtonWidth(), height = width * 21 / 64;
  // In a panel of 400 by 600, the box's centre is at (200, 150), a quarter of the way down.
  const vector2di centre(panelSize.Width / 2, panelSize.Height / 4), half(width / 2, height / 2);
  const recti box(centre - half, centre + half);
  plate->drawButton(box);
  const wchar_t* text = L"Drawing...";
  const FontScale fitted(*font, text, irr::core::dimension2du(0.8 * width, 0.8 * height));
  drawCentredText(context, text, box, 0xFF000000);
}
