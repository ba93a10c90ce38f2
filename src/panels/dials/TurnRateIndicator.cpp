/*
 * Draws the face, then the ball and the aircraft, and the bezel over them. Ball and aircraft take
 * separate readings, so a missing one puts n/A in its own place while the other still moves. Both
 * movements are worked out from the reading's size and get their direction from copysign, which
 * makes left and right mirror images.
 */
#include "panels/dials/TurnRateIndicator.h"

#include <cmath>

#include "panels/IPanelContext.h"
#include "panels/dials/Readings.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/TurnRate_Data.h"

using irr::core::vector2df;

TurnRateIndicator::TurnRateIndicator(IPanelContext* context, bool isNumberShown)
    : RoundDial(context),
      isNumberShown(isNumberShown),
      face(loadPicture("media/turn_bg.png")),
      ball(loadPicture("media/turn_ball.png")),
      aircraft(loadPicture("media/turn_plane.png")) {}

void TurnRateIndicator::drawDial() {
  drawLayer(face);
  drawBall();
  drawTurn();
  drawBezel();
}

void TurnRateIndicator::drawBall() {
  const vector2df rightHalfOfTheSlot(0.66f, 0.7246f);
  const auto* data = context.getSensorManager().getData<Acceleration_Data>(ISensorData::ACCELERATION);
  if (!data) return drawNoData(rightHalfOfTheSlot);

  // The ball moves ever less towards the slot's end.
  const double lateral = getLateralShare(*data);
  // A lateral share of 0.5 moves the ball by 0.195 of the square's side and a share of 1 by 0.277;
  // it never gets past 0.3359.
  const double way = 0.3359 * (1 - std::exp(-1.732875 * std::abs(lateral)));
  drawLayer(ball, {.shift = vector2df(std::copysign(way, lateral), 0)});
}

void TurnRateIndicator::drawTurn() {
  const vector2df aboveTheAircraft(0.5f, 0.284f);
  const auto* data = context.getSensorManager().getData<TurnRate_Data>(ISensorData::TURN_RATE);
  if (!data) return drawNoData(aboveTheAircraft);

  // 20 degrees of bank for a standard turn, never quite 90.
  constexpr double standardTurn = 3;
  // A rate of 6 gives 90 - 90 * 49 / 81, about 35.6 degrees.
  const double bank = 90 - 90 * std::pow(7.0 / 9, std::abs(data->turnRate) / standardTurn);
  // Layer angles count counter-clockwise, so the sign is turned round: a positive rate tilts the
  // aircraft clockwise.
  drawLayer(aircraft, {.angle = irr::f32(std::copysign(bank, -data->turnRate))});
  if (isNumberShown) drawText(describeTurnRate(data->turnRate), aboveTheAircraft);
}
