#pragma once

#include "symbols/SymbolPicture.h"

class AirportElement;

// The round symbol of an airport, in its layers. Each is drawn round `centre`, for a disc `side` pixels wide.
class AirportDisc {
 public:
  explicit AirportDisc(ICommonAppContext& app);

  // Tells of the tower and the runways' surface.
  void drawGround(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;
  // Private, for helicopters, for gliders.
  void drawUses(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;
  void drawRunways(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;
  // On the water, closed.
  void drawWarnings(const AirportElement& airport, const irr::core::vector2di& centre, int side) const;

 private:
  SymbolPicture hard, soft, hardTowered, softTowered;
  SymbolPicture privateSign, heliportSign, gliderSign, seaSign, closedSign, line;
};
