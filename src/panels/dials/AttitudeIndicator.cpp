/*
 * Draws an artificial horizon by stacking turned and shifted pictures. With attitude data,
 * drawHorizon paints the moving layers; without it, an empty face takes their place. The fixed
 * parts follow in both cases and cover the edges of what moves.
 */
#include "panels/dials/AttitudeIndicator.h"

#include <cmath>

#include "core/math/Angles.h"
#include "panels/IPanelContext.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Attitude_Data.h"

using irr::core::vector2df;
using irr::core::vector3df;

AttitudeIndicator::AttitudeIndicator(IPanelContext* context)
    : RoundDial(context),
      beyond(loadPicture("media/horizonbg_disc.png")),
      endOfScale(loadPicture("media/horizonbg_back.png")),
      pitchScale(loadPicture("media/horizon.png")),
      bankScale(loadPicture("media/horizon_back.png")),
      references(loadPicture("media/horizon_top.png")) {}

void AttitudeIndicator::drawDial() {
  const vector2df belowTheSymbol(0.5f, 0.65f);
  const auto* data = context.getSensorManager().getData<Attitude_Data>(ISensorData::ATTITUDE);
  if (data)
    drawHorizon(data->attitude);
  else
    drawEmptyFace();
  drawSurroundings();
  drawBezel();
  drawFullLayer(references);
  // Comes last, so that no layer hides the note.
  if (!data) drawNoData(belowTheSymbol);
}

// Derives pitch and bank from the aircraft's forward and up vectors, then paints from the plain
// disc up to the bank scale. Later layers cover earlier ones.
void AttitudeIndicator::drawHorizon(const Matrix3x3& attitude) {
  const Matrix3x3::Vector ahead = attitude.getForwardVector(), top = attitude.getUpVector();
  const vector3df forward(ahead.X, ahead.Y, ahead.Z), up(top.X, top.Y, top.Z);
  const double pitch = wrapLatitude(CalcIndicatedPitch(forward, up));
  const irr::f32 bank = CalcIndicatedRoll(forward, up);

  // The picture's height stands for 90 degrees of pitch, and it slides along its own axis.
  constexpr irr::f32 pitchScaleSize = 0.76f;
  // A layer's size is a share of the face, but its shift is a share of the whole square, so
  // faceShare must be applied here. At 30 degrees of pitch the slide is 0.253 of the face.
  const double slide = pitch / 90 * pitchScaleSize * faceShare;
  const double turn = bank / degreesPerRadian;
  // Beyond the end of the pitch scale the face is all sky or all earth: a horizon there would look like level
  // flight.
  const irr::video::SColor sky(0xFF1477CC), earth(0xFF6E431C);
  constexpr double bandCoveredDegrees = 30;
  drawLayer(beyond, {.tint = pitch > 0 ? sky : earth});
  if (std::abs(pitch) > bandCoveredDegrees) drawLayer(endOfScale, {.angle = bank});
  // The shift follows the turned picture's axis: without bank a positive pitch moves it straight
  // down, and at 90 degrees of bank straight to the right.
  drawLayer(pitchScale, {.angle = bank,
                         .shift = vector2df(slide * std::sin(turn), slide * std::cos(turn)),
                         .size = pitchScaleSize});
  drawLayer(bankScale, {.angle = bank});
}
