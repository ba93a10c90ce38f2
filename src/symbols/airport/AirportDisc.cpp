/*
 * Paints the round airport symbol in separate layers that share one centre and side, so that
 * callers can choose and stack them, beginning with the ground. Which pictures a layer uses
 * depends on the airport's data alone, and no layer relies on another having been drawn.
 */
#include "symbols/airport/AirportDisc.h"

#include <algorithm>
#include <cmath>

#include "chart/elements/AirportElement.h"

using irr::core::vector2di;

AirportDisc::AirportDisc(ICommonAppContext& app)
    : hard(app, "hardSurface"),
      soft(app, "softSurface"),
      hardTowered(app, "hardSurfaceTowered"),
      softTowered(app, "softSurfaceTowered"),
      privateSign(app, "privateLabel"),
      heliportSign(app, "heliportLabel"),
      gliderSign(app, "gliderLabel"),
      seaSign(app, "seaLabel"),
      closedSign(app, "closedLabel"),
      line(app, "line") {}

void AirportDisc::drawGround(const AirportElement& airport, const vector2di& centre, int side) const {
  // One hard runway is enough; an airport without runways counts as soft.
  const bool isHard = std::ranges::any_of(airport.runways, &Runway::isHard);
  (airport.isTowered ? (isHard ? hardTowered : softTowered) : (isHard ? hard : soft)).draw(centre, side);
}

void AirportDisc::drawUses(const AirportElement& airport, const vector2di& centre, int side) const {
  // Two signs share the width: at a side of 40 each is 20 wide and moves 10 pixels off the centre.
  // A single sign stays in the middle.
  const vector2di apart(airport.isPrivate && airport.isHeliport ? side / 4 : 0, 0);
  if (airport.isPrivate) privateSign.draw(centre - apart, side / 2);
  if (airport.isHeliport) heliportSign.draw(centre + apart, side / 2);
  if (airport.hasGliders) gliderSign.draw(centre, side);
}

void AirportDisc::drawRunways(const AirportElement& airport, const vector2di& centre, int side) const {
  constexpr double radiusShare = 0.35, smallestMetres = 1;
  // The negated comparison also turns away a radius that is not a number; a tiny one would make
  // the scale explode.
  if (!airport.sketch || !(airport.sketch->getRadiusMetres() >= smallestMetres)) return;
  // The sketch's radius becomes 35 pixels on a disc 100 wide, which keeps the plan inside the rim.
  const double scale = radiusShare * side / airport.sketch->getRadiusMetres();
  const auto toPixel = [&](const irr::core::vector3d<double>& end) {
    return centre + vector2di(std::lround(scale * end.X), -std::lround(scale * end.Z));
  };
  for (const RunwaySketch& runway : airport.sketch->getRunwaySketches())
    line.drawLine(toPixel(runway.end0), toPixel(runway.end1), std::max(side / 12, 2), 0xFFDCDCDC);
}

void AirportDisc::drawWarnings(const AirportElement& airport, const vector2di& centre, int side) const {
  if (std::ranges::any_of(airport.runways, &Runway::isWater)) seaSign.draw(centre, side);
  if (airport.isClosed) closedSign.draw(centre, side);
}
