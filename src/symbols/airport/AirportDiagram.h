#pragma once

#include "symbols/airport/AirportDisc.h"
#include "symbols/airport/RunwayPainter.h"

// Draws an airport by itself: its runways to scale, north up, with the turns of its traffic pattern. The
// colour of each designator's box tells how well that threshold is known: green, yellow, or red where its
// place is guessed. An airport without a runway worth drawing is shown as its disc.
class AirportDiagram {
 public:
  AirportDiagram(ICommonAppContext& app, const AirportDisc& disc, const RunwayPainter& runwayPainter);

  void draw(const AirportElement& airport, const irr::core::recti& place) const;

 private:
  void drawPictogram(const AirportElement& airport, const irr::core::recti& place) const;
  void drawPatternArrows(const AirportElement& airport, const RunwayLine& line, int side) const;
  void drawDesignators(const AirportElement& airport, const std::vector<RunwayLine>& lines,
                       const irr::core::recti& clip) const;

  ICommonAppContext& app;
  const AirportDisc& disc;
  const RunwayPainter& runwayPainter;
  SymbolPicture turnArrow, referencePoint;
};
