/*
 * Picks the symbol of an airport by a chain of tests in which the first match decides. Closed,
 * water and heliport sites get a single picture, a glider site may get a runway beneath its sign,
 * and the rest goes to drawAirfield, which combines up to four pictures. The small predicates
 * judge the runways for both steps. Pictures that turn with the runway need one, so the calls of
 * alongMainRunway come after a test for an empty list.
 */
#include "symbols/airport/AirportLightICAOStyle.h"

#include <algorithm>

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/LandingNote.h"
#include "symbols/SymbolRules.h"

using irr::core::vector2di;
using std::ranges::any_of;

namespace {

// True also where a paved surface is only likely.
bool isPaved(const Runway& runway) {
  return runway.hasLights || runway.isHard() || runway.Type == Runway::UNKNOWN;
}
bool hasApproaches(const Runway& runway) {
  return !runway.approaches0.empty() || !runway.approaches1.empty();
}

// A heliport that also has runways is no heli site and goes on to the later tests.
bool isHeliSite(const AirportElement& airport) { return airport.isHeliport && airport.runways.empty(); }
// Also true without any runway, so drawAirfield has to deal with that case before it asks.
bool isPlainField(const AirportElement& airport) {
  return !any_of(airport.runways, hasApproaches) && !any_of(airport.runways, isPaved);
}
// Gliders alone don't make a glider site: an identifier or a hard runway turns it into an ordinary
// airfield.
bool isGliderSite(const AirportElement& airport) {
  return airport.hasGliders && airport.Ident.empty() && !any_of(airport.runways, &Runway::isHard) &&
         !isHeliSite(airport) && !isOnWater(airport);
}

// The direction of the longest paved runway, or else of the longest one. The airport must have a runway.
SymbolPose alongMainRunway(const AirportElement& airport) {
  // Pairs compare their first part first, so a paved runway of 2000 feet beats an unpaved one of
  // 5000; length decides only among equals.
  const auto main = std::ranges::max_element(airport.runways, {}, [](const Runway& runway) {
    return std::pair(isPaved(runway), runway.lengthFeet);
  });
  return {.direction = float(main->direction)};
}

}  // namespace

AirportLightICAOStyle::AirportLightICAOStyle(ICommonAppContext& app)
    : vfr(app, "icaoVfr"),
      ifr(app, "icaoIfr"),
      military(app, "icaoMilitary"),
      lights(app, "icaoLight"),
      closed(app, "icaoClosed"),
      glider(app, "icaoGlider"),
      heliport(app, "icaoHeli"),
      water(app, "icaoWater"),
      hardRunway(app, "icaoSolid"),
      softField(app, "icaoSoft"),
      gliderRunway(app, "icaoSoft2") {}

// Closed comes first: no other symbol may invite a landing there.
void AirportLightICAOStyle::render2DIcon(const AirportElement& airport, const vector2di& centre,
                                         int side) const {
  if (airport.isClosed) return closed.draw(centre, side);
  if (isOnWater(airport)) return water.draw(centre, side);
  if (isHeliSite(airport)) return heliport.draw(centre, side);
  if (!isGliderSite(airport)) return drawAirfield(airport, centre, side);
  // The runway is drawn first so that the glider sign lies over it.
  if (!airport.runways.empty()) gliderRunway.draw(centre, side, alongMainRunway(airport));
  glider.draw(centre, side);
}

void AirportLightICAOStyle::drawAirfield(const AirportElement& airport, const vector2di& centre,
                                         int side) const {
  // The military picture doesn't end the choice; the airfield's own symbol is drawn over it.
  if (airport.isMilitary) military.draw(centre, side);
  if (airport.runways.empty()) return vfr.draw(centre, side);
  // A plain field has neither approaches nor a runway that may be paved, and this one picture is
  // its whole symbol.
  if (isPlainField(airport)) return softField.draw(centre, side, alongMainRunway(airport));
  (any_of(airport.runways, hasApproaches) ? ifr : vfr).draw(centre, side);
  // Goes over the base picture, which must therefore be drawn before it.
  hardRunway.draw(centre, side, alongMainRunway(airport));
  if (any_of(airport.runways, &Runway::hasLights)) lights.draw(centre, side);
}

TextLabel AirportLightICAOStyle::getLabel(const AirportElement&, std::wstring text) const {
  return bareLabel(std::move(text), chartBlue);
}

TextLabel AirportLightICAOStyle::getRunwayLabel(std::wstring designator, bool hasBackground) const {
  return hasBackground ? whiteOnDarkPlate(std::move(designator))
                       : labelOnPlate(std::move(designator), 0xFF5D87FF);
}
