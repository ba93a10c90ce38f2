/*
 * Lays out and paints the direction of flight as a horizontal scale with rows of text above and
 * below. The constructor fixes the layout, and the drawing methods only read it. `getX`
 * dereferences the heading, so `draw` must check for one before it asks for the scale or the
 * bearing. Without a heading the frame, the slip, the turn rate and the target can still appear.
 */
#include "map3d/pfd/TrackTape.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "map3d/pfd/TapeTexts.h"
#include "panels/dials/Readings.h"

using irr::core::dimension2di;
using irr::core::recti;

// `line` is read from `canvas`, so the members must stay declared in that order.
TrackTape::TrackTape(const Pfd& pfd) : pfd(pfd), canvas(pfd.canvas), line(canvas.getTextHeight()) {
  const int height = int(std::lround(1.5 * Canvas::large * line)), marksBelow = line / 2,
            boxesBelow = 2 * line * 6 / 5;
  // The bottom lines up with a full-height vertical tape, but moves up in a low panel so that the
  // marks and both rows of text still fit below. With text 20 high, these take 10 and 48 pixels.
  const int bottom = std::min(pfd.getMiddleY() + int(pfd.getNominalHeight() / 2),
                              canvas.getSize().Height - marksBelow - boxesBelow);
  frame = {pfd.getX(2.25), bottom - height, pfd.getX(4.75), bottom};
  inner = getInnerBox(frame);
  marksTop = inner.UpperLeftCorner.Y + inner.getHeight() * 2 / 3;
  turnTop = bottom + marksBelow;
  targetTop = turnTop + boxesBelow / 2;
}

void TrackTape::draw(std::optional<double> turnRate) const {
  const std::optional<FlightSnapshot::Target>& target = pfd.flight.target;
  const int top = frame.UpperLeftCorner.Y - line;
  const bool hasBearing = target && target->bearing && pfd.flight.heading;
  canvas.drawPlate(Canvas::FRAME, frame, Canvas::frameGrey);
  if (pfd.flight.heading) drawScale();
  drawSlip();
  if (turnRate) drawTurnRate(*turnRate);
  drawHeading();
  // The bearing's marker stands where the caption would be.
  if (hasBearing)
    drawBearing(*target->bearing);
  else
    canvas.drawCaption(L"GroundTrack/Bearing",
                       {frame.UpperLeftCorner.X, top, frame.LowerRightCorner.X, top + line});
  if (target) drawTarget();
}

recti TrackTape::getArea() const {
  // Both rows below are equally high, so the last term is the lower edge of the target's row.
  return {frame.UpperLeftCorner.X, frame.UpperLeftCorner.Y - line * 3 / 2, frame.LowerRightCorner.X,
          2 * targetTop - turnTop};
}

float TrackTape::getX(double degrees) const {
  // The difference is wrapped to the shorter way round: with heading 350 and a range of 60,
  // direction 10 lies a third of the width right of the middle.
  return float(inner.getCenter().X +
               Angle180(degrees - *pfd.flight.heading) * inner.getWidth() / pfd.settings.trackRange);
}

void TrackTape::drawScale() const {
  constexpr int step = 5;
  const double reach = pfd.settings.trackRange / 2.0, heading = *pfd.flight.heading;
  const float bottom = inner.LowerRightCorner.Y;
  // Marks are not wrapped here: heading 358 with a range of 60 runs from 330 to 385, and `getX`
  // brings each one to its place.
  for (int mark = step * int(std::ceil((heading - reach) / step)); mark <= heading + reach; mark += step)
    canvas.drawTick({getX(mark), mark % 10 == 0 ? marksTop : (marksTop + bottom) / 2}, {getX(mark), bottom});
}

void TrackTape::drawHeading() const {
  const int x = inner.getCenter().X, half = canvas.measureBox(L"000", Canvas::large).Width / 2;
  const recti box(x - half, frame.UpperLeftCorner.Y, x + half, marksTop);
  const std::optional<double> heading = pfd.flight.heading;
  if (heading)
    canvas.drawPointer({x - line / 2, marksTop - 1, x + line / 2, inner.LowerRightCorner.Y}, Canvas::DOWN,
                       Canvas::black);
  canvas.drawPlate(Canvas::ROUND_BOX, box, Canvas::black);
  canvas.drawText(heading ? writeDirection(*heading) : notAvailable, box, Canvas::white, Canvas::large);
}

// Draws the slip mark. The white marks stand for a standard turn too.
void TrackTape::drawSlip() const {
  const auto drawMark = [&](double shareOfWidth, irr::u32 colour, float weight) {
    const auto x = float(inner.getCenter().X + shareOfWidth * inner.getWidth());
    canvas.drawTick({x, float(frame.LowerRightCorner.Y)}, {x, float(turnTop)}, colour, weight);
  };
  // A slip of 0.4 already has the deflection 0.5, which is the end of the scale, so larger ones
  // stay there.
  if (pfd.flight.slip) drawMark(std::clamp(getSlipDeflection(*pfd.flight.slip), -0.5, 0.5), 0xFF0080FF, 3);
  drawMark(0, Canvas::black, 1);
  for (const double side : {-0.25, 0.25}) drawMark(side, Canvas::white, 1);
}

void TrackTape::drawTurnRate(double degreesPerSecond) const {
  constexpr double standardTurn = 3, leastTurn = 0.35;
  // A slower turn gets no arrow beside the frame, but its text and pointer are still drawn.
  if (std::abs(degreesPerSecond) >= leastTurn) {
    const dimension2di size(std::min(line, pfd.getX(0.25)), frame.getHeight() / 2);
    const bool isLeft = degreesPerSecond < 0;
    const int x =
        isLeft ? frame.UpperLeftCorner.X - size.Width / 2 : frame.LowerRightCorner.X + size.Width / 2;
    canvas.drawPointer(boxAround({x, frame.getCenter().Y}, size), isLeft ? Canvas::LEFT : Canvas::RIGHT,
                       Canvas::white);
  }
  // A turn of 3 degrees a second has the deflection 0.5, half of half the width, so the pointer
  // meets the white mark at a quarter.
  const int x = inner.getCenter().X +
                int(std::lround(inner.getWidth() / 2.0 * getDeflection(degreesPerSecond, standardTurn)));
  const std::wstring text = describeTurnRate(degreesPerSecond);
  // The width is limited to the frame's, since std::clamp needs a lower bound that doesn't exceed
  // the upper one. The box stops at the frame's ends, while the pointer keeps its own place.
  const int width = std::min(canvas.measureBox(text).Width, frame.getWidth());
  const int left = std::clamp(x - width / 2, frame.UpperLeftCorner.X, frame.LowerRightCorner.X - width);
  const recti box(left, turnTop, left + width, targetTop);
  canvas.drawPointer({x - line / 3, (frame.LowerRightCorner.Y + turnTop) / 2 - 1, x + line / 3, turnTop + 1},
                     Canvas::UP, Canvas::black);
  canvas.drawPlate(Canvas::ROUND_BOX, box, Canvas::black);
  canvas.drawText(text, box, Canvas::white);
}

// Draws the marker of the bearing. Beyond the scale it stands at the scale's end, with an arrow outward.
void TrackTape::drawBearing(double degrees) const {
  constexpr irr::u32 purple = 0xFFB400B4;
  const int x = int(getX(degrees)), left = inner.UpperLeftCorner.X, right = inner.LowerRightCorner.X;
  const int tip = line / 2, bottom = frame.UpperLeftCorner.Y - tip / 2;
  const dimension2di size = canvas.measureBox(L"000");
  const int top = bottom - size.Height;
  int middle = x;
  // At an end the box moves inward by the arrow's length, and the arrow reaches one pixel under it
  // so that no gap shows.
  if (x < left) {
    canvas.drawPointer({left, top, left + tip + 1, bottom}, Canvas::LEFT, purple);
    middle = left + tip + size.Width / 2;
  } else if (x > right) {
    canvas.drawPointer({right - tip - 1, top, right, bottom}, Canvas::RIGHT, purple);
    middle = right - tip - size.Width / 2;
  } else {
    canvas.drawPointer({x - tip, bottom - 1, x + tip, bottom + tip}, Canvas::DOWN, purple);
  }
  const recti box({middle - size.Width / 2, top}, size);
  canvas.drawPlate(Canvas::POINTER_BOX, box, purple);
  canvas.drawText(writeDirection(degrees), box, Canvas::white);
}

void TrackTape::drawTarget() const {
  const std::wstring text = writeTarget(*pfd.flight.target, pfd.units);
  if (text.empty()) return;
  // A long target line gets a box of at most three columns.
  const int half = std::min(canvas.measureBox(text).Width, pfd.getX(3)) / 2, x = pfd.getCentre().X;
  const recti box(x - half, targetTop, x + half, 2 * targetTop - turnTop);
  canvas.drawPlate(Canvas::ROUND_BOX, box, Canvas::lightGrey);
  canvas.drawText(text, box, Canvas::black);
}
