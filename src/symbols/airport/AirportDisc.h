#pragma once

#include "symbols/SymbolPicture.h"

class AirportElement;

// Draws the round symbol of an airport in layers. Each layer is drawn round `centre`, for a disc `side`
// pixels wide.
class AirportDisc {
 public:
  explicit AirportDisc(ICommonAppContext& app);

  // The disc itself, which tells whether there is a tower and whether any runway is hard.
  void drawGround(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;
  // The signs for private airports, heliports and gliders.
  void drawUses(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;
  void drawRunways(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;
  // The signs for runways on water and closed airports.
  void drawWarnings(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;

 private:
  SymbolPicture hard, soft, hardTowered, softTowered;
  SymbolPicture privateSign, heliportSign, gliderSign, seaSign, closedSign, line;
};
