#pragma once

#include "core/units/UnitConverter.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/Map3DSettings.h"
#include "map3d/pfd/Canvas.h"

// What the instruments of the primary flight display draw with and from, in one frame.
// The panel has seven columns: the speed tape takes the second, altitude and vertical speed the last two.
struct Pfd {
  static constexpr int columns = 7;
  static constexpr double rightEdge = 6.9;  // where the instruments end

  // The pixel at which that column begins; the first is 0.
  int getX(double column) const { return int(std::lround(column * canvas.getSize().Width / columns)); }
  int getMiddleY() const { return canvas.getSize().Height / 2; }
  irr::core::vector2di getCentre() const { return {canvas.getSize().Width / 2, getMiddleY()}; }
  // Of a vertical tape, where the panel is high enough.
  double getNominalHeight() const { return getX(1) / settings.pfdVertRatio; }
  // The width of the aircraft symbol.
  int getSymbolSize() const;
  // The frame of a vertical tape between those columns. In a low panel it shrinks about its centre, to leave
  // so many lines of text free above and below.
  irr::core::recti correctPFDRect(double fromColumn, double toColumn, double height, double freeLines) const;

  Canvas& canvas;
  const FlightSnapshot& flight;
  const Map3DSettings& settings;
  const units::UnitConverter& units;
};

// Within a tape's frame.
irr::core::recti getInnerBox(const irr::core::recti& frame);
// For a pointer that has no stop: from -1 to 1, and 0.5 at `halfWay`.
double getDeflection(double value, double halfWay);
double getSlipDeflection(double slip);
