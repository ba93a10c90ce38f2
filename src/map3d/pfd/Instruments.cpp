#include "map3d/pfd/Instruments.h"

#include <utility>
#include <vector>

#include "core/time/Timing.h"
#include "map3d/pfd/AltitudeTape.h"
#include "map3d/pfd/AttitudeSymbols.h"
#include "map3d/pfd/SpeedTape.h"
#include "map3d/pfd/TapeTexts.h"
#include "map3d/pfd/TrackTape.h"
#include "map3d/pfd/VerticalSpeedTape.h"

static void drawHeadingReadout(const Pfd& pfd) {
  const std::optional<double> heading =
      pfd.flight.trueHeading ? pfd.flight.trueHeading : pfd.flight.magneticHeading;
  const std::wstring caption = pfd.flight.trueHeading ? L"True Heading:" : L"Mag. Heading:";
  Canvas& canvas = pfd.canvas;
  const int line = canvas.getTextHeight(), x = pfd.getCentre().X;
  const int half = canvas.measureBox(caption, Canvas::small).Width / 2, split = int(Canvas::small * line) + 1;
  canvas.drawPlate(Canvas::POINTER_BOX, {x - half, 0, x + half, split + line}, Canvas::lightGrey);
  canvas.drawText(caption, {x - half, 0, x + half, split}, Canvas::black, Canvas::small);
  canvas.drawText(heading ? writeDirection(*heading) : notAvailable,
                  {x - half, split, x + half, split + line}, Canvas::black);
}

std::optional<irr::core::recti> Instruments::render(const Pfd& pfd, const Camera* cockpit,
                                                    std::optional<double> clearanceMetres) {
  const Map3DSettings& settings = pfd.settings;
  const TrackTape track(pfd);
  std::vector<irr::core::recti> taken;
  if (settings.renderBank) taken.push_back(getBankScaleArea(pfd));
  if (settings.renderTrackBar) taken.push_back(track.getArea());
  if (cockpit && pfd.flight.attitude) drawPitchLadder(pfd, *cockpit, taken);
  if (cockpit) drawIlsBars(pfd);
  if (cockpit && pfd.flight.attitude) drawAircraftSymbol(pfd);
  if (!pfd.flight.attitude) drawNoAttitude(pfd);

  if (settings.renderSpeedBar) drawSpeedTape(pfd);
  if (settings.renderBank) drawBankScale(pfd);
  if (settings.renderTrackBar) track.draw(steadyTurnRate(pfd.flight.turnRate, getSecs()));
  if (settings.renderAltBar) drawAltitudeTape(pfd, clearanceMetres);
  if (settings.renderVSpeedBar) drawVerticalSpeedTape(pfd);
  if (settings.renderSpeedBar) drawAngleOfAttack(pfd);
  if (settings.options.renderTrueMagHeading) drawHeadingReadout(pfd);
  return settings.renderTrackBar ? std::optional(track.getArea()) : std::nullopt;
}

std::optional<double> Instruments::steadyTurnRate(std::optional<double> sample, double nowSeconds) {
  constexpr double periodSeconds = 0.2, longestGapSeconds = 1;  // after which the view was on another page
  if (!sample || nowSeconds - turnRateSince > longestGapSeconds) *this = {};
  if (!sample) return std::nullopt;
  turnRateSum += *sample;
  ++turnRateSamples;
  if (!shownTurnRate || nowSeconds - turnRateSince >= periodSeconds) {
    shownTurnRate = std::exchange(turnRateSum, 0) / std::exchange(turnRateSamples, 0);
    turnRateSince = nowSeconds;
  }
  return shownTurnRate;
}
