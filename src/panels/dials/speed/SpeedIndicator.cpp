/*
 * Draws a dial whose scale and face are fixed at construction, while the speed is fetched at each
 * drawing. The ground speed is asked for only when there is no airspeed, so there is at most one
 * needle, and the caption appears just with the ground speed's. If both are missing, the face
 * stays and n/A is drawn on top.
 */
#include "panels/dials/speed/SpeedIndicator.h"

#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/GroundSpeed_Data.h"

static const irr::core::vector2df middle(0.5f, 0.5f);

// scale must stay declared before face, which is built from it.
SpeedIndicator::SpeedIndicator(IPanelContext* context, const AircraftSpeeds& aircraft,
                               const Settings& settings)
    : RoundDial(context),
      scale(aircraft, context->getUnitConverter(), settings.fallOff),
      face(context, scale, settings.labelStep),
      needle(loadPicture("media/alt_100.png")) {}

void SpeedIndicator::drawDial() {
  const SensorManager& sensors = context.getSensorManager();
  const auto* air = sensors.getData<AirSpeed_Data>(ISensorData::AIR_SPEED);
  const auto* ground = air ? nullptr : sensors.getData<GroundSpeed_Data>(ISensorData::GROUND_SPEED);

  drawEmptyFace();
  // A square of 610 pixels holds a face of 512, so the radius is 256.
  face.draw(getPlace(middle), getSquare().getWidth() * faceShare / 2);
  if (ground) drawCaption();
  if (air) drawNeedle(air->airSpeedKnots);
  if (ground) drawNeedle(ground->groundSpeedKnots);
  drawBezel();
  if (!air && !ground) drawNoData();
}

void SpeedIndicator::drawCaption() const {
  constexpr irr::f32 roomBetweenLabels = 0.32f;
  const irr::core::vector2df belowTheHub(0.5f, 0.565f);
  drawTextWithin(roomBetweenLabels, L"GroundSpeed", belowTheHub, 0xFFFF0000);
}

void SpeedIndicator::drawNeedle(double knots) {
  // Layer angles count counter-clockwise and the scale's clockwise, hence the minus.
  drawLayer(needle, {.angle = irr::f32(-scale.getAngle(scale.fromKnots(knots)))});
}
