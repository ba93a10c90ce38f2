/*
 * Draws the symbols around the middle of the view: the aircraft, the landing system's bars, the
 * bank scale, or a notice if the attitude is missing. The reserve functions mark the same places
 * in a FreeRoom beforehand. Drawing and reserving share getBankPicturePlace and getNoAttitudeArea,
 * while the shares in reserveWings and reserveBankScale describe the pictures and must change with
 * them.
 */
#include "map3d/pfd/AttitudeSymbols.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Rectangles.h"
#include "map3d/pfd/FreeRoom.h"
#include "map3d/pfd/Pfd.h"
#include "map3d/pfd/TapeTexts.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector3df;

static recti getBankPicturePlace(const Pfd& pfd) {
  // The mean of the symbol's size and the distance between two columns: 200 and 400 give 300, half
  // of it on each side of the centre.
  const int width = (pfd.getSymbolSize() + pfd.getX(5) - pfd.getX(2)) / 2, x = pfd.getCentre().X;
  return fitRatio({x - width / 2, 0, x + width / 2, pfd.getMiddleY()}, 2);
}

static double getRollDegrees(const Matrix3x3& attitude) {
  return CalcIndicatedRoll(attitude * vector3df(0, 0, 1), attitude * vector3df(0, 1, 0));
}

void drawAircraftSymbol(const Pfd& pfd) {
  pfd.canvas.drawPicture("fpshorizon", boxAround(pfd.getCentre(), {pfd.getSymbolSize(), pfd.getSymbolSize()}),
                         Canvas::symbolGrey);
}

void reserveWings(const Pfd& pfd, FreeRoom& room) {
  constexpr double root = 0.14, tip = 0.5, top = -0.025, bottom = 0.095;  // shares of the picture
  const auto pixels = [&](double share) { return int(share * pfd.getSymbolSize()); };
  // For a symbol of 200 pixels the wings reach from 28 to 100 pixels on each side, which leaves a
  // gap of 56 between them.
  room.reserve(recti(-pixels(tip), pixels(top), -pixels(root), pixels(bottom)) + pfd.getCentre());
  room.reserve(recti(pixels(root), pixels(top), pixels(tip), pixels(bottom)) + pfd.getCentre());
}

static bool isAssumedLevel(const Pfd& pfd) { return pfd.flight.horizon == FlightSnapshot::ASSUMED_LEVEL; }

static std::wstring getNoAttitudeText(const Pfd& pfd) {
  return isAssumedLevel(pfd) ? L"No attitude" : notAvailable;
}

recti getNoAttitudeArea(const Pfd& pfd) {
  return boxAround(pfd.getCentre(), pfd.canvas.measureBox(getNoAttitudeText(pfd), Canvas::large));
}

void drawNoAttitude(const Pfd& pfd) {
  const recti box = getNoAttitudeArea(pfd);
  pfd.canvas.drawPlate(Canvas::ROUND_BOX, box, Canvas::black);
  pfd.canvas.drawText(getNoAttitudeText(pfd), box, isAssumedLevel(pfd) ? Canvas::caution : Canvas::white,
                      Canvas::large);
}

void drawIlsBars(const Pfd& pfd) {
  const irr::core::dimension2di size = pfd.canvas.getSize();
  const float reach = std::min(size.Width, size.Height) / 2.0f;
  const float width = std::max(4.0f, 0.0057f * pfd.canvas.getScreenScale());
  const auto drawBar = [&](std::optional<double> deviation, const vector2df& moves, const vector2df& lies) {
    if (!deviation) return;
    // A deviation of 1 moves the bar by half the panel's shorter side, and larger ones stop there.
    // In a panel of 800 by 600, 0.5 moves it 150 pixels, and the bar is 300 long.
    const vector2df middle = vector2df(pfd.getCentre().X, pfd.getCentre().Y) +
                             moves * (float(std::clamp(*deviation, -1.0, 1.0)) * reach);
    pfd.canvas.drawLineWithKeyline(middle - lies * reach / 2, middle + lies * reach / 2, width, 0xE600E6E6);
  };
  // The localizer's bar stands upright and moves right for positive values; the glide slope's bar
  // lies flat and moves down.
  drawBar(pfd.flight.localizer, {1, 0}, {0, 1});
  drawBar(pfd.flight.glideSlope, {0, 1}, {1, 0});
}

void drawBankScale(const Pfd& pfd) {
  constexpr irr::u32 scaleGrey = 0xFFE6E6E6;
  if (!pfd.flight.attitude) return;
  const recti place = getBankPicturePlace(pfd);
  pfd.canvas.drawPicture("pfdBankBg", place, scaleGrey, float(getRollDegrees(*pfd.flight.attitude)));

  // Has the same centre and height as the scale's picture, but isn't turned, so the scale rolls
  // behind a fixed index.
  const recti index = boxAround(place.getCenter(), {place.getWidth() / 16, place.getHeight()});
  pfd.canvas.drawPicture("pfdBankArrow", index, scaleGrey);
  if (!pfd.flight.slip) return;
  // A deflection of 1 is half the picture's width: at 320 pixels, 0.25 shifts the mark by 40.
  const int shift = int(std::lround(place.getWidth() / 2.0 * getSlipDeflection(*pfd.flight.slip)));
  pfd.canvas.drawPicture("pfdBankArrow2", index + irr::core::vector2di(shift, 0), scaleGrey);
}

// Reserves a chain of squares along the arc, and one below it for the index with its slip mark.
void reserveBankScale(const Pfd& pfd, FreeRoom& room) {
  constexpr double arcRadius = 0.89, indexRadius = 0.71, side = 0.22;  // shares of the picture's height
  constexpr int endDegrees = 60, stepDegrees = 10;
  if (!pfd.flight.attitude) return;
  const recti place = getBankPicturePlace(pfd);
  // `degrees` count clockwise from straight up, about the middle of the picture's lower edge,
  // which is also the point that drawPicture turns it about.
  const auto keepClear = [&](double radius, double degrees) {
    const double angle = degrees / degreesPerRadian, height = place.getHeight();
    room.keepClear(boxAround({place.getCenter().X + int(radius * height * std::sin(angle)),
                              place.LowerRightCorner.Y - int(radius * height * std::cos(angle))},
                             {int(side * height), int(side * height)}));
  };
  const double roll = getRollDegrees(*pfd.flight.attitude);
  // The roll is subtracted because drawPicture turns counter-clockwise: at a roll of 20 the
  // squares run from -80 to 40 degrees. Steps of 10 degrees are about 0.16 of the height apart,
  // less than a square's side, so the chain has no gaps.
  for (int mark = -endDegrees; mark <= endDegrees; mark += stepDegrees) keepClear(arcRadius, mark - roll);
  keepClear(indexRadius, 0);
}
