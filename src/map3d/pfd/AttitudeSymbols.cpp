#include "map3d/pfd/AttitudeSymbols.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Rectangles.h"
#include "map3d/pfd/Pfd.h"
#include "map3d/pfd/TapeTexts.h"
#include "map3d/scene/Camera.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector3df;

namespace {

constexpr irr::u32 symbolGrey = 0xFFDCDCDC;

struct Rung {
  vector2df middle, rightward;  // the second has length 1
};

// Straight ahead of the nose, at that angle over the horizon.
std::optional<Rung> findRung(const Camera& camera, double pitchDegrees) {
  const Matrix3x3::Vector ahead = camera.getAttitude().getForwardVector();
  const Matrix3x3 turn =
      createYawMatrix(std::atan2(ahead.X, ahead.Z)) * createPitchMatrix(-pitchDegrees / degreesPerRadian);
  const std::optional<vector2df> middle = camera.projectDirection(turn * vector3df(0, 0, 1));
  const std::optional<vector2df> beside = camera.projectDirection(turn * vector3df(0.1f, 0, 1));
  if (!middle || !beside) return std::nullopt;
  return Rung{*middle, (*beside - *middle).normalize()};
}

irr::core::vector2di toPixel(const vector2df& point) { return {int(point.X), int(point.Y)}; }

bool isFree(const irr::core::vector2di& centre, const irr::core::dimension2di& size,
            std::span<const recti> taken) {
  return std::ranges::none_of(
      taken, [&](const recti& area) { return area.isRectCollided(boxAround(centre, size)); });
}

recti getBankPicturePlace(const Pfd& pfd) {
  const int width = (pfd.getSymbolSize() + pfd.getX(5) - pfd.getX(2)) / 2, x = pfd.getCentre().X;
  return makeXic({x - width / 2, 0, x + width / 2, pfd.getMiddleY()}, 2);
}

}  // namespace

void drawPitchLadder(const Pfd& pfd, const Camera& camera, std::span<const recti> taken) {
  Canvas& canvas = pfd.canvas;
  const float width = std::max(2.0f, std::trunc(0.004f * canvas.getSize().Height));
  const auto drawRung = [&](const Rung& rung, float reach) {
    canvas.drawLineWithKeyline(rung.middle - rung.rightward * reach, rung.middle + rung.rightward * reach,
                               width, symbolGrey);
  };
  if (const std::optional<Rung> level = findRung(camera, 0))
    drawRung(*level, float(std::hypot(canvas.getSize().Width, canvas.getSize().Height)));

  for (int degrees = -85; degrees <= 85; degrees += 5) {
    const std::optional<Rung> rung = findRung(camera, degrees);
    if (degrees == 0 || !rung || !camera.shows(rung->middle)) continue;
    const bool hasFigure = degrees % 10 == 0;
    const float reach = pfd.getSymbolSize() / (hasFigure ? 4.0f : 8.0f);
    if (!isFree(toPixel(rung->middle), {2, 2}, taken)) continue;
    drawRung(*rung, reach);
    if (!hasFigure) continue;
    const std::wstring figure = std::to_wstring(std::abs(degrees)) + L'\u00B0';
    const irr::core::dimension2di size = canvas.measure(figure);
    const irr::core::vector2di place = toPixel(rung->middle + rung->rightward * (reach + 0.65f * size.Width));
    if (isFree(place, size, taken)) canvas.drawBareText(figure, place);
  }
}

void drawAircraftSymbol(const Pfd& pfd) {
  pfd.canvas.drawPicture("fpshorizon", boxAround(pfd.getCentre(), {pfd.getSymbolSize(), pfd.getSymbolSize()}),
                         symbolGrey);
}

void drawNoAttitude(const Pfd& pfd) {
  const recti box = boxAround(pfd.getCentre(), pfd.canvas.measureBox(notAvailable, Canvas::large));
  pfd.canvas.drawPlate(Canvas::ROUND_BOX, box, Canvas::black);
  pfd.canvas.drawText(notAvailable, box, Canvas::white, Canvas::large);
}

void drawIlsBars(const Pfd& pfd) {
  const irr::core::dimension2di size = pfd.canvas.getSize();
  const float reach = std::min(size.Width, size.Height) / 2.0f;
  const float width = std::max(4.0f, 0.0057f * pfd.canvas.getScreenScale());
  const auto drawBar = [&](std::optional<double> deviation, const vector2df& moves, const vector2df& lies) {
    if (!deviation) return;
    const vector2df middle = vector2df(pfd.getCentre().X, pfd.getCentre().Y) +
                             moves * (float(std::clamp(*deviation, -1.0, 1.0)) * reach);
    pfd.canvas.drawLineWithKeyline(middle - lies * reach / 2, middle + lies * reach / 2, width, 0xE600E6E6);
  };
  drawBar(pfd.flight.localizer, {1, 0}, {0, 1});
  drawBar(pfd.flight.glideSlope, {0, 1}, {1, 0});
}

void drawBankScale(const Pfd& pfd) {
  constexpr irr::u32 scaleGrey = 0xFFE6E6E6;
  if (!pfd.flight.attitude) return;
  const recti place = getBankPicturePlace(pfd);
  const Matrix3x3& attitude = *pfd.flight.attitude;
  const double roll = CalcIndicatedRoll(attitude * vector3df(0, 0, 1), attitude * vector3df(0, 1, 0));
  pfd.canvas.drawPicture("pfdBankBg", place, scaleGrey, float(roll));

  const recti index = boxAround(place.getCenter(), {place.getWidth() / 16, place.getHeight()});
  pfd.canvas.drawPicture("pfdBankArrow", index, scaleGrey);
  if (!pfd.flight.slip) return;
  const int shift = int(std::lround(place.getWidth() / 2.0 * getSlipDeflection(*pfd.flight.slip)));
  pfd.canvas.drawPicture("pfdBankArrow2", index + irr::core::vector2di(shift, 0), scaleGrey);
}

recti getBankScaleArea(const Pfd& pfd) {
  recti area = getBankPicturePlace(pfd);
  area.LowerRightCorner.Y -= area.getHeight() * 3 / 5;
  return area;
}
