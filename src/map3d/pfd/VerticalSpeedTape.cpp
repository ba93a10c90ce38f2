/*
 * Shows the vertical speed on a scale that stays still while the value's box moves along it.
 * Places are worked out in feet a minute whatever the pilot's unit is, and the conversion to that
 * unit serves the texts. The box's place is found before the marks are drawn, because a number it
 * would touch is left out. Reserving and drawing take the frame from one helper, so they agree.
 */
#include "map3d/pfd/VerticalSpeedTape.h"

#include <algorithm>

#include "map3d/pfd/FreeRoom.h"
#include "map3d/pfd/Pfd.h"
#include "map3d/pfd/TapeTexts.h"
#include "panels/readouts/ReadoutTexts.h"

using irr::core::recti;

namespace {

// The tape's scale. It is fixed, and reaches 2000 feet a minute each way.
struct VerticalSpeedScale {
  int getX(double share) const { return frame.UpperLeftCorner.X + int(share * frame.getWidth()); }
  float getY(double feetPerMinute) const {
    constexpr double shareOfScale = 1 - 2 * 4 / 75.0, span = 4000;
    // In a frame 300 high the mark for 2000 lies 134 pixels above the middle, which leaves 16 to
    // the edge.
    return float(frame.getCenter().Y - feetPerMinute / span * shareOfScale * frame.getHeight());
  }
  // The place of the value's box. Beyond the last mark it stops at the end of the frame, and leaves the
  // caption free.
  float getYOfBox(double feetPerMinute, int height) const {
    // The larger reach counts: a frame of 300 with a box of 24 gives 138. In a frame of 100 the
    // box could move only 38, so the mark's 44.7 is taken and the last mark stays within reach.
    const float middle = getY(0), reach = std::max((frame.getHeight() - height) / 2.0f, middle - getY(2000));
    return std::clamp(getY(feetPerMinute), middle - reach, middle + reach);
  }
  recti getBox(float y, int height, double fromShare, double toShare) const {
    return {getX(fromShare), int(y) - height / 2, getX(toShare), int(y) - height / 2 + height};
  }

  recti frame;
};

void drawVerticalSpeedMarks(const Pfd& pfd, const VerticalSpeedScale& scale, const recti& valueBox) {
  const std::wstring figure =
      writeRounded(pfd.units.convert(units::VERTICAL_SPEED, 1000, units::FEET_PER_MINUTE));
  // The figure 1000 becomes 1k, while the 5 for metres a second stays as it is.
  const std::wstring shortened = figure.size() > 3 ? figure.substr(0, 1) + L'k' : figure;
  for (const int mark : {-2000, -1000, 0, 1000, 2000}) {
    const bool hasFigure = std::abs(mark) == 1000;
    const float y = scale.getY(mark);
    pfd.canvas.drawTick({float(scale.getX(hasFigure ? 0.75 : 0.8)), y}, {float(scale.getX(1)), y},
                        0xFFF6FCF3);
    const recti place = scale.getBox(y, pfd.canvas.getTextHeight(), 0.3, 0.75);
    if (hasFigure && !place.isRectCollided(valueBox))
      pfd.canvas.drawText((mark < 0 ? L"-" : L"") + shortened, place, Canvas::white);
  }
}

recti getFrame(const Pfd& pfd) {
  constexpr double column = 6, shareOfHeight = 0.9, freeLines = 3;
  return pfd.getTapeFrame(column, Pfd::rightEdge, shareOfHeight * pfd.getNominalHeight(), freeLines);
}

}  // namespace

void reserveVerticalSpeedTape(const Pfd& pfd, FreeRoom& room) {
  recti area = getFrame(pfd);
  area.UpperLeftCorner.Y -= pfd.canvas.getTextHeight();  // the caption above the frame
  room.reserve(area);
}

void drawVerticalSpeedTape(const Pfd& pfd) {
  Canvas& canvas = pfd.canvas;
  const VerticalSpeedScale scale{getFrame(pfd)};
  const int height = canvas.getTextHeight();
  canvas.drawPlate(Canvas::FRAME, scale.frame, Canvas::frameGrey);
  // `getBox` takes a middle line, so half the height is added here and the caption ends exactly at
  // the frame.
  canvas.drawCaption(pfd.units.getUnitLabel(units::VERTICAL_SPEED),
                     scale.getBox(float(scale.frame.UpperLeftCorner.Y - height + height / 2), height, 0, 1));

  const std::optional<double> speed = pfd.flight.verticalSpeedMetresPerSecond;
  const int boxHeight = height * 6 / 5;
  // A speed of 5.08 metres a second gives 1000 feet a minute. Without a value the box rests at 0.
  const float y = scale.getYOfBox(speed.value_or(0) / units::metresPerFoot * 60, boxHeight);
  const recti box = scale.getBox(y, boxHeight, 0, 0.8);
  drawVerticalSpeedMarks(pfd, scale, box);
  if (speed) canvas.drawPointer(scale.getBox(y, box.getHeight(), 0.79, 1), Canvas::RIGHT, Canvas::black);
  canvas.drawPlate(Canvas::POINTER_BOX, box, Canvas::black);
  const bool isFeetPerMinute = pfd.units.getUnit(units::VERTICAL_SPEED) == units::FEET_PER_MINUTE;
  const auto write = [&](double value) {
    return writeVerticalSpeed(pfd.units.convert(units::VERTICAL_SPEED, value, units::METRES_PER_SECOND),
                              isFeetPerMinute);
  };
  canvas.drawText(speed ? write(*speed) : notAvailable, box, Canvas::white);
}
