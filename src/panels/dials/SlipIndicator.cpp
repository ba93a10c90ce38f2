/*
 * Paints the strip anew at each render, from sensor data fetched at that moment. render stores the
 * panel and the strip before it draws, since getPlace, drawMarker and drawText read them. Ball and
 * turn marker depend on separate readings, so one can show n/A while the other still moves. Both
 * are drawn after the scale and so lie over it.
 */
#include "panels/dials/SlipIndicator.h"

#include "core/math/Rectangles.h"
#include "gui/EngineHelpers.h"
#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"
#include "panels/dials/Readings.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/TurnRate_Data.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::video::SColor;

namespace {

constexpr float stripWidth = 747, stripHeight = 142;  // the grid of the pictures
constexpr float markerSize = 0.45f;                   // of ball and marker, as a share of the strip's height
const SColor white(0xFFFFFFFF), black(0xFF000000);

}  // namespace

SlipIndicator::SlipIndicator(IPanelContext* context, const Style& style)
    : context(*context),
      style(style),
      scale(*context->getDrawer(), getPictureTexture(*context, "media/slip_bg.png")),
      ball(*context->getDrawer(), getPictureTexture(*context, "media/slip_top.png")),
      marker(*context->getDrawer(), getPictureTexture(*context, "media/slip_bot.png")),
      textBox(context->getSkin().getFont()->getDimension(describeTurnRate(-99.9).c_str())) {}

void SlipIndicator::render(recti viewport) {
  panel = viewport;
  // The strip keeps the pictures' shape, about 5.26 to 1, so that places given as shares fit the
  // scale at any panel size.
  strip = fitRatio(viewport, stripWidth / stripHeight);
  context.getIrrlichtDevice()->getVideoDriver()->draw2DRectangle(style.background, strip);
  drawScale();
  drawBall();
  drawTurn();
}

vector2df SlipIndicator::getPlace(double right, double down) const {
  // Dividing by 2.0 keeps the half pixel: a strip from 100 to 847 has its middle at 473.5.
  const double middle = (strip.UpperLeftCorner.X + strip.LowerRightCorner.X) / 2.0;
  return vector2df(middle + right * strip.getWidth(), strip.UpperLeftCorner.Y + down * strip.getHeight());
}

// The scale's picture is a square with the scale at its upper edge.
void SlipIndicator::drawScale() {
  // The strip's width is also the square's height, so the picture's centre lies half a width below
  // the upper edge.
  const irr::f32 side = strip.getWidth();
  scale.draw(getPlace(0, 0) + vector2df(0, side / 2), {side, side});
}

void SlipIndicator::drawMarker(SparsePicture& picture, const vector2df& centre) {
  const irr::f32 side = markerSize * strip.getHeight();
  picture.draw(centre, {side, side}, 0, white, &panel);
}

void SlipIndicator::drawBall() {
  const auto* data = context.getSensorManager().getData<Acceleration_Data>(ISensorData::ACCELERATION);
  // The lateral share is halved because getPlace counts from the middle: a share of 1 puts the
  // ball's centre on the strip's right end. Half of markerSize lets the ball touch the upper edge.
  if (data)
    drawMarker(ball, getPlace(getLateralShare(*data) / 2, markerSize / 2));
  else
    drawText(L"n/A", getPlace(0, 0), white);
}

void SlipIndicator::drawTurn() {
  constexpr OpenScale scaleOfTurns{.unit = 28, .knee = 6, .limit = 373};
  constexpr double textTop = 0.85;
  const auto* data = context.getSensorManager().getData<TurnRate_Data>(ISensorData::TURN_RATE);
  if (!data) return drawText(L"n/A", getPlace(0, textTop), white);

  // Turns units of the picture into a share of its width: 373 units give 0.499, just short of the
  // right end.
  const double place = scaleOfTurns.getPlace(data->turnRate) / stripWidth;
  drawMarker(marker, getPlace(place, 1 - markerSize / 2));
  if (style.isNumberShown) drawText(describeTurnRate(data->turnRate), getPlace(place, textTop), style.text);
}

// Draws the text in a black box that stays within the panel.
void SlipIndicator::drawText(const std::wstring& text, const vector2df& top, SColor colour) const {
  const irr::core::vector2di corner(top.X - textBox.Width / 2, top.Y);
  const recti box = limitRect(recti(corner, textBox), panel);
  context.getIrrlichtDevice()->getVideoDriver()->draw2DRectangle(black, box);
  context.getSkin().getFont()->draw(text.c_str(), box, colour, true, true);
}
