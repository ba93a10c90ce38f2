/*
 * Lays out a tape whose scale moves while the value stays in the middle. The constructor paints
 * the frame and caption at once, so it must run before anything that belongs on top. After that
 * the scale, the boxes and the fields below are separate calls, and the caller chooses their
 * order. `getArea` uses the same frame without drawing, for callers that reserve the place.
 */
#include "map3d/pfd/VerticalTape.h"

#include <cmath>

using irr::core::recti;

// Where the numbers end and the short marks begin, as shares of the scale's width.
static constexpr double figuresEnd = 0.75, shortMarksBegin = 0.85;

static recti getFrame(const Pfd& pfd, int column) {
  // Two fields of 6/5 of a line take 2.4 lines.
  constexpr double freeLines = 2.5;  // room for the fields below
  return pfd.getTapeFrame(column, column + 1, pfd.getNominalHeight(), freeLines);
}

static int getFieldHeight(const Canvas& canvas) { return canvas.getTextHeight() * 6 / 5; }

recti VerticalTape::getArea(const Pfd& pfd, int column) {
  recti area = getFrame(pfd, column);
  area.UpperLeftCorner.Y -= pfd.canvas.getTextHeight();
  area.LowerRightCorner.Y += 2 * getFieldHeight(pfd.canvas);
  return area;
}

// `inner` is made from `frame`, so the two must stay declared in that order.
VerticalTape::VerticalTape(const Pfd& pfd, int column, const std::wstring& caption,
                           std::optional<double> value, int range)
    : frame(getFrame(pfd, column)),
      inner(getInnerBox(frame)),
      canvas(pfd.canvas),
      value(value),
      range(range) {
  canvas.drawPlate(Canvas::FRAME, frame, Canvas::frameGrey);
  canvas.drawCaption(caption, {frame.UpperLeftCorner.X, frame.UpperLeftCorner.Y - canvas.getTextHeight(),
                               frame.LowerRightCorner.X, frame.UpperLeftCorner.Y});
}

float VerticalTape::getY(double mark) const {
  // Higher marks lie higher: with the value 100 and a range of 80, the mark 120 is a quarter of
  // the height from the top.
  return float(inner.UpperLeftCorner.Y + inner.getHeight() * (0.5 + (*value - mark) / range));
}

bool VerticalTape::shows(double mark) const { return std::abs(*value - mark) <= range / 2.0; }

void VerticalTape::drawScale(int step, int unitOfFigures, double lowest, const recti& marker) const {
  const int height = canvas.getTextHeight();
  // The loop counts half steps, so an even `i` is a full step and an odd one the short mark
  // between.
  const double halfStep = step / 2.0;
  // If the steps are closer than a line of text, some get no number.
  const long everyNth =
      2 * std::lround(std::ceil(double(height) * range / step / std::max(inner.getHeight(), 1)));
  const recti valueBox = boxAround(inner.getCenter(), {frame.getWidth(), int(Canvas::large * height)});
  for (long i = std::lround(std::ceil(std::max(*value - range / 2.0, lowest) / halfStep));
       shows(i * halfStep); ++i) {
    const float y = getY(i * halfStep);
    canvas.drawTick({getX(i % 2 == 0 ? figuresEnd : shortMarksBegin), y}, {getX(1), y});
    const recti place(inner.UpperLeftCorner.X, int(y) - height / 2, int(getX(figuresEnd)),
                      int(y) - height / 2 + height);
    const bool isWhole = frame.isPointInside(place.UpperLeftCorner) &&
                         frame.isPointInside(place.LowerRightCorner) && !valueBox.isRectCollided(place) &&
                         !marker.isRectCollided(place);
    // With text 20 high, a range of 80, a step of 10 and a scale 100 high, `everyNth` is 4, so a
    // number stands at each second step. The test for 0 must come before the modulo.
    if (everyNth != 0 && i % everyNth == 0 && isWhole)
      canvas.drawText(std::to_wstring(i / 2 * step / unitOfFigures), place, Canvas::white);
  }
}

recti VerticalTape::getBox(int y, int height) const {
  return {frame.UpperLeftCorner.X, y - height / 2, int(getX(figuresEnd)), y - height / 2 + height};
}

void VerticalTape::drawBoxWithPointer(const recti& box, irr::video::SColor colour) const {
  // The pointer begins one pixel inside the box and is painted first, so no gap shows between
  // them.
  const recti beside(box.LowerRightCorner.X - 1, box.UpperLeftCorner.Y, inner.LowerRightCorner.X,
                     box.LowerRightCorner.Y);
  canvas.drawPointer(beside, Canvas::RIGHT, colour);
  canvas.drawPlate(Canvas::POINTER_BOX, box, colour);
}

recti VerticalTape::getValueBox() const {
  return getBox(inner.getCenter().Y, int(Canvas::large * canvas.getTextHeight()) + 2);
}

recti VerticalTape::drawValueBox() const {
  const recti box = getValueBox();
  drawBoxWithPointer(box, Canvas::black);
  return box;
}

recti VerticalTape::getFieldBelow(int line) const {
  const int height = getFieldHeight(canvas), top = frame.LowerRightCorner.Y + line * height;
  return {frame.UpperLeftCorner.X, top, frame.LowerRightCorner.X, top + height};
}
