#pragma once

#include "symbols/airport/AirportDisc.h"
#include "symbols/airport/IAirportStyle.h"

// Shows an airport as a coloured disc with a small plan of the runways.
class AirportDarkStyle : public IAirportStyle {
 public:
  explicit AirportDarkStyle(const AirportDisc& disc) : disc(disc) {}

  void render2DIcon(const AirportElement& airport, const irr::core::vector2di& centre,
                    int side) const override;
  TextLabel getLabel(const AirportElement& airport, std::wstring text) const override;
  TextLabel getRunwayLabel(std::wstring designator, bool hasBackground) const override;

 private:
  const AirportDisc& disc;
};
