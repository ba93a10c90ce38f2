/*
 * Declares the style that builds its symbols from ready-made pictures, which it owns and loads
 * once, when it is constructed.
 */
#pragma once

#include "symbols/SymbolPicture.h"
#include "symbols/airport/IAirportStyle.h"

// Shows an airport with the symbols of a printed chart.
class AirportLightICAOStyle : public IAirportStyle {
 public:
  explicit AirportLightICAOStyle(ICommonAppContext& app);

  void render2DIcon(const AirportElement& airport, const irr::core::vector2di& centre,
                    int side) const override;
  TextLabel getLabel(const AirportElement& airport, std::wstring text) const override;
  TextLabel getRunwayLabel(std::wstring designator, bool hasBackground) const override;

 private:
  // The last step of render2DIcon, for airports that are neither closed, on water, a heli site nor
  // a glider site.
  void drawAirfield(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;

  SymbolPicture vfr, ifr, military, lights, closed, glider, heliport, water;
  // These are turned along the main runway; the pictures above stay upright.
  SymbolPicture hardRunway, softField, gliderRunway;
};
