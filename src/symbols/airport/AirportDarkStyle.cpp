/*
 * Stacks the layers of a shared disc into the map symbol and puts names and designators on plates;
 * the disc is held by reference and must outlive the style.
 */
#include "symbols/airport/AirportDarkStyle.h"

#include "chart/elements/AirportElement.h"
#include "symbols/SymbolRules.h"

void AirportDarkStyle::render2DIcon(const AirportElement& airport, const irr::core::vector2di& centre,
                                    int side) const {
  // Later layers cover earlier ones, so the warnings come last and no runway hides them.
  disc.drawGround(airport, centre, side);
  disc.drawUses(airport, centre, side);
  disc.drawRunways(airport, centre, side);
  disc.drawWarnings(airport, centre, side);
}

TextLabel AirportDarkStyle::getLabel(const AirportElement& airport, std::wstring text) const {
  // Both colours are pale, so labelOnPlate gives them its dark plate.
  return labelOnPlate(std::move(text), airport.isTowered ? 0xFFBDDFFF : 0xFFFFD1EA);
}

TextLabel AirportDarkStyle::getRunwayLabel(std::wstring designator, bool) const {
  return whiteOnDarkPlate(std::move(designator));
}
