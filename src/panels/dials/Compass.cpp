/*
 * Draws a compass card turned by the heading, and lets a touch place a marker on it. Each drawing
 * stores the heading it used, and processEvent works with that value, so the marker lands where
 * the pilot saw the card. While there is no heading, the face is empty and touches change nothing.
 */
#include "panels/dials/Compass.h"

#include "core/math/Angles.h"
#include "panels/IPanelContext.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"

Compass::Compass(IPanelContext* context)
    : RoundDial(context),
      card(loadPicture("media/comp_bg.png")),
      aircraft(loadPicture("media/comp_plane.png")),
      marker(loadPicture("media/comp_bug.png")) {}

void Compass::drawDial() {
  heading = context.getSensorManager().getHeadingOrTrack();
  if (heading) {
    drawHeading();
  } else {
    drawEmptyFace();
    drawNoData();
  }
  if (isOverlay()) drawSurroundings();
  drawBezel();
}

void Compass::drawHeading() {
  const irr::video::SColor orange(0xFFFF8600), magenta(0xFFFF50FF);
  // Positive angles turn counterclockwise: at heading 90 the card makes a quarter turn to the
  // left.
  drawLayer(card, {.angle = irr::f32(*heading)});
  drawLayer(aircraft);
  // On an overlay the marker can't be set, and would always point north.
  if (!isOverlay()) drawLayer(marker, {.angle = irr::f32(*heading - markedHeading), .tint = orange});
  if (const std::optional<double> bearing = context.getProcedureManager().getCurrentProcedure()->getBearing())
    drawLayer(marker, {.angle = irr::f32(*heading - *bearing), .tint = magenta});
}

// True for the release of the left button and for a move while it is held, so the marker can also
// be dragged.
static bool isTouch(const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return false;
  const irr::SEvent::SMouseInput& mouse = event.MouseInput;
  return mouse.Event == irr::EMIE_LMOUSE_LEFT_UP ||
         (mouse.Event == irr::EMIE_MOUSE_MOVED && mouse.isLeftPressed());
}

bool Compass::processEvent(const irr::SEvent& event) {
  if (!heading || !isTouch(event)) return true;
  const irr::core::vector2di place(event.MouseInput.X, event.MouseInput.Y);
  if (!getPanel().isPointInside(place)) return true;
  const irr::core::vector2di offset = place - getPanel().getCenter();
  // The screen's Y grows downwards, hence the minus sign. At heading 90, a touch right of the
  // centre marks 180. The sum isn't brought back below 360, since only its difference from the
  // heading is drawn.
  markedHeading = *heading + bearingOfOffset(offset.X, -offset.Y);
  return false;
}
