/*
 * Picks the speed to show, slides a scale past it and paints the aircraft's limits along that
 * scale. Airspeed comes first; with both speeds known, the ground speed moves to the fields below
 * the tape. Reserving and drawing take their areas from the same helpers, so a change of layout
 * reaches both. Speeds arrive in knots and are converted to the pilot's unit before they meet the
 * scale.
 */
#include "map3d/pfd/SpeedTape.h"

#include <algorithm>

#include "core/math/Rectangles.h"
#include "map3d/pfd/FreeRoom.h"
#include "map3d/pfd/TapeTexts.h"
#include "map3d/pfd/VerticalTape.h"
#include "panels/readouts/ReadoutTexts.h"

using irr::core::recti;

static constexpr int column = 1;

static double inPilotsUnit(const Pfd& pfd, double knots) {
  return pfd.units.convert(units::SPEED, knots, units::KNOTS);
}

static void drawLimits(const Pfd& pfd, const VerticalTape& tape) {
  const auto getMark = [&](int knots) { return std::trunc(inPilotsUnit(pfd, knots)); };
  // Clamping makes a band end at the edge of the scale; one wholly beyond it shrinks to no height.
  const auto getY = [&](int knots) {
    return int(std::clamp<float>(tape.getY(getMark(knots)), tape.inner.UpperLeftCorner.Y,
                                 tape.inner.LowerRightCorner.Y));
  };
  const auto drawBand = [&](int from, int to, double left, irr::u32 colour) {
    pfd.canvas.drawPicture(
        "pfdSpeedBar", {int(tape.getX(left)), getY(to), tape.inner.LowerRightCorner.X, getY(from)}, colour);
  };
  const auto drawLine = [&](int knots, irr::u32 colour) {
    constexpr float weight = 3;
    const float y = tape.getY(getMark(knots));
    // A limit of 0 or less gets no line, and one beyond the scale is left out rather than clamped
    // like the bands.
    if (knots > 0 && tape.shows(getMark(knots)))
      pfd.canvas.drawTick({tape.getX(0), y}, {tape.getX(1), y}, colour, weight);
  };
  const AircraftSpeeds& limits = pfd.flight.speeds;
  drawBand(limits.Vs, limits.Vno, 0.85, 0xFF00FF00);
  drawBand(limits.Vno, limits.Vne, 0.85, 0xFFFFFF00);
  drawBand(limits.Vso, limits.Vfe, 0.925, Canvas::white);
  drawLine(limits.Vne, 0xFFFF0000);
  drawLine(limits.Vsse, 0xFF004589);
}

void drawSpeedTape(const Pfd& pfd) {
  constexpr double leastMeasurableKnots = 15;
  const FlightSnapshot& flight = pfd.flight;
  std::optional<double> speed = flight.airSpeedKnots ? flight.airSpeedKnots : flight.groundSpeedKnots;
  // The threshold is compared in knots, before the conversion. An airspeed of 14 knots shows as 0,
  // while a ground speed of 14 is kept.
  if (speed)
    speed =
        flight.airSpeedKnots && *speed < leastMeasurableKnots ? 0 : std::max(inPilotsUnit(pfd, *speed), 0.0);
  const std::wstring& unit = pfd.units.getUnitLabel(units::SPEED);

  const VerticalTape tape(pfd, column, (flight.airSpeedKnots ? L"IAS " : L"GS ") + unit, speed,
                          pfd.settings.speedRange);
  if (speed) {
    drawLimits(pfd, tape);
    tape.drawScale(10, 1, 0);
  }
  pfd.canvas.drawText(speed ? writeRounded(*speed) : notAvailable, tape.drawValueBox(), Canvas::white,
                      Canvas::large);
  if (!flight.airSpeedKnots || !flight.groundSpeedKnots) return;
  pfd.canvas.drawCaption(L"GS " + unit, tape.getFieldBelow(0));
  pfd.canvas.drawPlate(Canvas::FRAME, tape.getFieldBelow(1), Canvas::frameGrey);
  pfd.canvas.drawText(writeRounded(inPilotsUnit(pfd, *flight.groundSpeedKnots)), tape.getFieldBelow(1),
                      Canvas::white);
}

static recti getAngleOfAttackArea(const Pfd& pfd) {
  const double height =
      std::min<double>(pfd.getNominalHeight(), pfd.canvas.getSize().Height - pfd.canvas.getTextHeight());
  // The gauge reaches from a sixth to half of the height below the middle: 100 to 300 pixels for a
  // height of 600.
  return {0, pfd.getMiddleY() + int(height / 6), pfd.getX(column), pfd.getMiddleY() + int(height / 2)};
}

void reserveSpeedTape(const Pfd& pfd, FreeRoom& room) {
  room.reserve(VerticalTape::getArea(pfd, column));
  if (pfd.flight.angleOfAttack) room.reserve(getAngleOfAttackArea(pfd));
}

void drawAngleOfAttack(const Pfd& pfd) {
  constexpr int stages = 7;
  if (!pfd.flight.angleOfAttack) return;
  const double share = std::clamp(*pfd.flight.angleOfAttack, 0.0, 1.0);
  const recti place = fitRatio(getAngleOfAttackArea(pfd), pfd.canvas.getShape("aoa0"));
  // Share 0.5 gives int(3.5), so the picture `aoa3`. Share 1 would give 7, and the limit keeps it
  // at `aoa6`.
  pfd.canvas.drawPicture("aoa" + std::to_string(std::min(int(share * stages), stages - 1)), place);

  const int pointerHeight = place.getHeight() / stages;
  const irr::core::dimension2di size(int(pointerHeight * pfd.canvas.getShape("aoaPointer")), pointerHeight);
  const irr::core::vector2di centre(place.LowerRightCorner.X + size.Width / 2,
                                    place.LowerRightCorner.Y - int(share * place.getHeight()));
  pfd.canvas.drawPicture("aoaPointer", boxAround(centre, size));
}
