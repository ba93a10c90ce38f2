/*
 * Arranges a view's instruments in two phases under the same settings: the constructor reserves
 * their places, and `draw` later draws them. In between, the scene's texts can take what is left
 * in `room`. An instrument must have the same condition in both phases, or it would cover texts or
 * leave a hole.
 */
#include "map3d/pfd/Instruments.h"

#include "map3d/pfd/AltitudeTape.h"
#include "map3d/pfd/AttitudeSymbols.h"
#include "map3d/pfd/SpeedTape.h"
#include "map3d/pfd/TapeTexts.h"
#include "map3d/pfd/VerticalSpeedTape.h"

using irr::core::recti;

static recti getHeadingReadoutArea(const Pfd& pfd) {
  const int line = pfd.canvas.getTextHeight(), x = pfd.getCentre().X;
  const int half = pfd.canvas.measureBox(writeHeading(pfd.flight).caption, Canvas::small).Width / 2;
  // The 1 makes up for rounding down: a text height of 20 gives 14 + 1 + 20 = 35, so the caption
  // keeps its full height.
  return {x - half, 0, x + half, int(Canvas::small * line) + 1 + line};
}

static void drawHeadingReadout(const Pfd& pfd) {
  const HeadingText heading = writeHeading(pfd.flight);
  const recti area = getHeadingReadoutArea(pfd);
  pfd.canvas.drawPlate(Canvas::POINTER_BOX, area, Canvas::lightGrey);
  pfd.canvas.drawFigure(heading.caption, heading.figure, area);
}

// Keeps a reference to `pfd`, which must therefore outlive this object.
Instruments::Instruments(const Pfd& pfd, const Camera* cockpit)
    : pfd(pfd), isFromCockpit(cockpit), vital(pfd.canvas.getSize()), room(vital), track(pfd) {
  const Map3DSettings& settings = pfd.settings;
  if (settings.renderSpeedBar) reserveSpeedTape(pfd, vital);
  if (settings.renderAltBar) reserveAltitudeTape(pfd, vital);
  if (settings.renderVSpeedBar) reserveVerticalSpeedTape(pfd, vital);
  if (pfd.flight.attitude && cockpit) reserveWings(pfd, vital);
  // Copies the vital places at this point; what follows is reserved only in `room`, so
  // getVitalAreas doesn't include it.
  room = vital;
  if (settings.renderTrackBar) room.reserve(track.getArea());
  if (settings.renderBank) reserveBankScale(pfd, room);
  if (settings.options.renderTrueMagHeading) room.reserve(getHeadingReadoutArea(pfd));
  if (!pfd.flight.attitude) room.reserve(getNoAttitudeArea(pfd));
  // Comes last, so that the ladder is given a room where the other instruments' places are already
  // taken.
  if (pfd.flight.attitude && cockpit) ladder.emplace(pfd, *cockpit, room);
}

void Instruments::draw(const Clearance& clearance, std::optional<double> turnRate) const {
  const Map3DSettings& settings = pfd.settings;
  // The ladder comes first, so whatever is drawn later lies over it.
  if (ladder) ladder->draw(pfd.canvas, room);
  if (isFromCockpit) drawIlsBars(pfd);
  if (ladder) drawAircraftSymbol(pfd);
  if (!pfd.flight.attitude) drawNoAttitude(pfd);

  if (settings.renderSpeedBar) drawSpeedTape(pfd);
  if (settings.renderBank) drawBankScale(pfd);
  if (settings.renderTrackBar) track.draw(turnRate);
  if (settings.renderAltBar) drawAltitudeTape(pfd, clearance);
  if (settings.renderVSpeedBar) drawVerticalSpeedTape(pfd);
  if (settings.renderSpeedBar) drawAngleOfAttack(pfd);
  if (settings.options.renderTrueMagHeading) drawHeadingReadout(pfd);
}

std::vector<recti> Instruments::getUsefulAreas() const {
  // The way ahead: the upper part of the view between two columns, down to its middle.
  std::vector<recti> areas{{pfd.getX(2), 0, pfd.getX(5), pfd.getMiddleY()}};
  if (pfd.settings.renderTrackBar) areas.push_back(track.getArea());
  return areas;
}
