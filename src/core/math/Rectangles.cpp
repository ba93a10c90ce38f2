/*
 * Fits shapes into integer rectangles, and tests points and lines against edges. The triangle test
 * makes three side tests, one for each edge. Line clipping works with the out codes of both ends:
 * they show whether the line is kept, dropped or cut once more at one limit.
 */
#include "core/math/Rectangles.h"

#include <algorithm>
#include <cstdint>

using irr::core::recti;
using irr::core::vector2df;

recti fitSquare(const recti& rectangle) {
  const int width = rectangle.getWidth(), height = rectangle.getHeight();
  // For 100 by 60, half is 30, x is 20 and y is 0, which leaves 60 by 60.
  const int half = std::min(width, height) / 2;
  const int x = width / 2 - half, y = height / 2 - half;
  return {rectangle.UpperLeftCorner.X + x, rectangle.UpperLeftCorner.Y + y, rectangle.LowerRightCorner.X - x,
          rectangle.LowerRightCorner.Y - y};
}

recti fitRatio(const recti& rectangle, float ratio) {
  // Written as a negation so that NaN, which fails every comparison, also ends here.
  if (!(ratio > 0)) return rectangle;
  const int width = rectangle.getWidth(), height = rectangle.getHeight();
  const irr::core::vector2di centre = rectangle.getCenter();
  recti fitted = rectangle;
  const float fullHeightWidth = height * ratio;
  // 400 by 300 with ratio 1 needs a width of 300, which fits, so only X changes. Ratio 2 would
  // need 600, so the width stays and the height becomes 200.
  if (fullHeightWidth <= width) {
    const int half = static_cast<int>(fullHeightWidth * 0.5f);
    fitted.UpperLeftCorner.X = centre.X - half;
    fitted.LowerRightCorner.X = centre.X + half;
  } else {
    const int half = static_cast<int>(width / ratio * 0.5f);
    fitted.UpperLeftCorner.Y = centre.Y - half;
    fitted.LowerRightCorner.Y = centre.Y + half;
  }
  return fitted;
}

irr::core::rectf shrink(const recti& rectangle, float margin) {
  return {rectangle.UpperLeftCorner.X + margin, rectangle.UpperLeftCorner.Y + margin,
          rectangle.LowerRightCorner.X - margin, rectangle.LowerRightCorner.Y - margin};
}

// Positive on one side of the line through start and end, negative on the other, near 0 on it.
static float sideOfLine(const vector2df& point, const vector2df& start, const vector2df& end) {
  return (point.X - start.X) * (end.Y - start.Y) - (point.Y - start.Y) * (end.X - start.X);
}

// Comparing with the third corner instead of a fixed sign lets the triangle's corners come in
// either order.
static bool isOnSideOf(const vector2df& corner, const vector2df& point, const vector2df& start,
                       const vector2df& end) {
  constexpr float margin = 1e-4f;
  const float a = sideOfLine(point, start, end), b = sideOfLine(corner, start, end);
  return (a >= margin && b >= margin) || (a <= -margin && b <= -margin);
}

bool isPointInTriangle(const vector2df& point, const vector2df& a, const vector2df& b, const vector2df& c) {
  return isOnSideOf(c, point, a, b) && isOnSideOf(a, point, b, c) && isOnSideOf(b, point, c, a);
}

namespace {
enum OutCode { LEFT = 1, RIGHT = 2, LOW = 4, HIGH = 8 };
}

int ComputeOutCode(int x, int y, int xMinimum, int xMaximum, int yMinimum, int yMaximum) {
  const int horizontal = x < xMinimum ? LEFT : x > xMaximum ? RIGHT : 0;
  const int vertical = y < yMinimum ? LOW : y > yMaximum ? HIGH : 0;
  return horizontal | vertical;
}

// The y at x = `at` on the line from (from, valueFrom) to (to, valueTo).
static int valueAt(int at, int from, int valueFrom, int to, int valueTo) {
  // 64 bits, because the difference of two distant ints overflows an int. Multiplying before
  // dividing keeps the fraction until the end.
  const std::int64_t run = std::int64_t{to} - from, rise = std::int64_t{valueTo} - valueFrom;
  return static_cast<int>(valueFrom + rise * (std::int64_t{at} - from) / run);
}

bool clipLine(int& x0, int& y0, int& x1, int& y1, int xMinimum, int xMaximum, int yMinimum, int yMaximum) {
  const auto outCode = [&](int x, int y) {
    return ComputeOutCode(x, y, xMinimum, xMaximum, yMinimum, yMaximum);
  };
  for (;;) {
    const int code0 = outCode(x0, y0), code1 = outCode(x1, y1);
    if (!(code0 | code1)) return true;
    // Past this test the ends can't share a limit they exceed, so they differ in the coordinate
    // that is cut, and valueAt doesn't divide by 0.
    if (code0 & code1) return false;

    // One end moves per round. With limits 0 to 10 in x and 0 to 15 in y, (-10, 0) to (10, 20)
    // first becomes (0, 10) to (10, 20), then (0, 10) to (5, 15).
    const int code = code0 ? code0 : code1;
    int x, y;
    if (code & (HIGH | LOW)) {
      y = code & HIGH ? yMaximum : yMinimum;
      x = valueAt(y, y0, x0, y1, x1);
    } else {
      x = code & RIGHT ? xMaximum : xMinimum;
      y = valueAt(x, x0, y0, x1, y1);
    }
    (code0 ? x0 : x1) = x;
    (code0 ? y0 : y1) = y;
  }
}
