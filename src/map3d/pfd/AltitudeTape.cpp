/*
 * Shows the altitude on a vertical tape, with a coloured marker at the clearing altitude and
 * fields for the altimeter's setting and the height above the ground. drawAltitudeTape converts
 * the indicated altitude to the pilot's unit and builds one VerticalTape from it, from which the
 * helpers take their places. The fields come first, then the scale with its marker, then the value
 * box with the altitude. Clearance and flight data stay in metres until inPilotsUnit converts them
 * for display.
 */
#include "map3d/pfd/AltitudeTape.h"

#include <algorithm>
#include <cmath>

#include "map3d/Clearance.h"
#include "map3d/pfd/FreeRoom.h"
#include "map3d/pfd/TapeTexts.h"
#include "map3d/pfd/VerticalTape.h"
#include "panels/readouts/ReadoutTexts.h"

using irr::core::recti;

static constexpr int column = 5;

static double inPilotsUnit(const Pfd& pfd, double metres) {
  return pfd.units.convert(units::ALTITUDE, metres, units::METRES);
}

irr::video::SColor getClearanceColour(double metresAbove) {
  constexpr double yellowFeet = 200;
  // Counts steps of 200 feet: 300 feet above gives 1.5, so red is at about half and green is full.
  // Below the clearing altitude the clamp in `channel` keeps pure red.
  const double steps = metresAbove / units::metresPerFoot / yellowFeet;
  const auto channel = [](double share) { return irr::u32(std::lround(255 * std::clamp(share, 0.0, 1.0))); };
  return {255, channel(2 - steps), channel(steps), 0};
}

static recti getEndOfScale(const VerticalTape& tape, bool isUpper, int height) {
  const int top = isUpper ? tape.frame.UpperLeftCorner.Y : tape.frame.LowerRightCorner.Y - height;
  return {tape.frame.UpperLeftCorner.X, top, tape.frame.LowerRightCorner.X, top + height};
}

// The marker's place, and whether that is at its own altitude. Beyond the scale it stands at the scale's end,
// and near the aircraft's altitude above or below the value's box, which would hide its figure.
struct MarkerPlace {
  recti box;
  bool isExact;
};
static MarkerPlace placeMarker(const VerticalTape& tape, double mark, int height) {
  // Y grows downward, so a smaller Y is higher on the screen.
  const bool isAbove = tape.getY(mark) < tape.inner.getCenter().Y;
  if (!tape.shows(mark)) return {getEndOfScale(tape, isAbove, height), false};
  const recti box = tape.getBox(int(tape.getY(mark)), height), value = tape.getValueBox();
  if (!box.isRectCollided(value)) return {box, true};
  // The box moves until it touches the value's box from outside. Half the height is added below
  // because getBox gets a middle, not a top edge.
  const int top = isAbove ? value.UpperLeftCorner.Y - height : value.LowerRightCorner.Y;
  return {tape.getBox(top + height / 2, height), false};
}

// Shows at the lower end of the scale, where the marker would stand for ground far below, that terrain data
// is missing.
static void drawScaleWithoutTerrain(Canvas& canvas, const VerticalTape& tape, int step) {
  const wchar_t* const text = L"No\nterrain\ndata";  // a tape is narrow
  const recti box = getEndOfScale(tape, false, canvas.measureBox(text, Canvas::small).Height);
  // The scale is drawn before the plate, so the plate covers whatever lies beneath it.
  tape.drawScale(step, step, -INFINITY, box);
  canvas.drawPlate(Canvas::ROUND_BOX, box, Canvas::black);
  canvas.drawText(text, box, Canvas::caution, Canvas::small);
}

static void drawScale(const Pfd& pfd, const VerticalTape& tape, const Clearance& clearance) {
  constexpr int step = 100;
  // The indicated altitude can be known while these are not. The scale is then drawn without a
  // marker, whose colour needs altitudeMetres.
  if (!pfd.flight.altitudeMetres || !pfd.flight.position) return tape.drawScale(step, step, -INFINITY);
  // Must be tested before `metres`, so that unknown ground gives the notice and not just a scale
  // without a marker.
  if (clearance.isGroundUnknown) return drawScaleWithoutTerrain(pfd.canvas, tape, step);
  if (!clearance.metres) return tape.drawScale(step, step, -INFINITY);
  const double mark = inPilotsUnit(pfd, *clearance.metres);
  // Room for a small caption above a figure of usual size: a text height of 20 gives int(1.72 *
  // 20) = 34 pixels.
  const auto [box, isExact] = placeMarker(tape, mark, int((1 + Canvas::small) * pfd.canvas.getTextHeight()));
  // The colour depends on altitudeMetres, while the tape itself stands at the indicated altitude,
  // so the two can differ a little.
  const irr::video::SColor colour = getClearanceColour(*pfd.flight.altitudeMetres - *clearance.metres);
  tape.drawScale(step, step, -INFINITY, box);
  if (isExact)
    tape.drawBoxWithPointer(box, colour);
  else
    pfd.canvas.drawPlate(Canvas::ROUND_BOX, box, colour);
  pfd.canvas.drawFigure(L"Clear", writeRounded(mark), box);  // "Clear" tells it from the altitude
}

static void drawAltitude(Canvas& canvas, const recti& box, const AltitudeText& text) {
  constexpr float sizeOfTens = 0.9f;
  const int first = canvas.measure(text.large, Canvas::large).Width,
            second = canvas.measure(text.small, sizeOfTens).Width;
  // Both parts shrink by one factor and so keep their proportion: widths of 60 and 40 in a box of
  // 84 give 80 / 100 = 0.8. The lower bound of 1 avoids a division by zero for empty texts.
  const float fitting =
      std::min(1.0f, float(box.getWidth() - 2 * Canvas::textMargin) / std::max(first + second, 1));
  // Puts the seam where the pair as a whole is centred. In the example above it is 8 pixels right
  // of the centre, with 48 pixels of text before it and 32 after it.
  const int split = box.getCenter().X + int(fitting * (first - second) / 2);
  const auto drawPart = [&](const std::wstring& part, int from, int to, float size) {
    // The box is widened by the margins that drawText subtracts again; otherwise the letters would
    // shrink a second time.
    canvas.drawText(
        part,
        {from - Canvas::textMargin, box.UpperLeftCorner.Y, to + Canvas::textMargin, box.LowerRightCorner.Y},
        Canvas::white, fitting * size);
  };
  drawPart(text.large, split - int(fitting * first), split, Canvas::large);
  drawPart(text.small, split, split + int(fitting * second), sizeOfTens);
}

static void drawFieldsBelow(const Pfd& pfd, const VerticalTape& tape) {
  const FlightSnapshot& flight = pfd.flight;
  pfd.canvas.drawPlate(Canvas::FRAME, tape.getFieldBelow(0), Canvas::frameGrey);
  pfd.canvas.drawText(flight.altimeterSetting, tape.getFieldBelow(0), Canvas::white);

  if (!flight.altitudeMetres || flight.groundElevationMetres.value_or(0) == 0)
    return;  // 0 may be the sea, or missing ground
  recti field = tape.getFieldBelow(1);
  field.LowerRightCorner.X = pfd.getX(Pfd::rightEdge);
  const std::wstring height =
      writeInTens(inPilotsUnit(pfd, *flight.altitudeMetres - *flight.groundElevationMetres));
  pfd.canvas.drawPlate(Canvas::FRAME, field, Canvas::frameGrey);
  pfd.canvas.drawText(L"AGL: " + height + L' ' + pfd.units.getUnitLabel(units::ALTITUDE), field,
                      Canvas::white);
}

// Must match what drawAltitudeTape covers, or texts of the scene could run into the tape.
void reserveAltitudeTape(const Pfd& pfd, FreeRoom& room) {
  recti area = VerticalTape::getArea(pfd, column);
  room.reserve(area);
  // The lower field is wider than the tape.
  area.UpperLeftCorner.Y = area.LowerRightCorner.Y - pfd.canvas.getTextHeight();
  area.LowerRightCorner.X = pfd.getX(Pfd::rightEdge);
  room.reserve(area);
}

void drawAltitudeTape(const Pfd& pfd, const Clearance& clearance) {
  std::optional<double> altitude = pfd.flight.indicatedAltitudeMetres;
  if (altitude) altitude = inPilotsUnit(pfd, *altitude);
  const VerticalTape tape(pfd, column, L"MSL (100" + pfd.units.getUnitLabel(units::ALTITUDE) + L")", altitude,
                          pfd.settings.altRange);
  drawFieldsBelow(pfd, tape);
  if (altitude) drawScale(pfd, tape, clearance);
  // Without an indicated altitude there is no scale, but the value box is still drawn and says
  // that the value isn't available.
  drawAltitude(pfd.canvas, tape.drawValueBox(),
               altitude ? writeAltitude(*altitude) : AltitudeText{notAvailable, L""});
}
