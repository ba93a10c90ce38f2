#pragma once

#include "core/units/UnitConverter.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/Map3DSettings.h"
#include "map3d/pfd/Canvas.h"

// What the instruments of the primary flight display need to draw one frame. The panel has seven columns: the
// speed tape is in the second, altitude and vertical speed are in the last two.
struct Pfd {
  static constexpr int columns = 7;
  static constexpr double rightEdge = 6.9;  // where the instruments end

  // The pixel at which a column begins. Columns count from 0, and fractions are possible.
  int getX(double column) const { return int(std::lround(column * canvas.getSize().Width / columns)); }
  int getMiddleY() const { return canvas.getSize().Height / 2; }
  irr::core::vector2di getCentre() const { return {canvas.getSize().Width / 2, getMiddleY()}; }
  // The height of a vertical tape if the panel is high enough.
  double getNominalHeight() const { return getX(1) / settings.pfdVertRatio; }
  // The width of the aircraft symbol.
  int getSymbolSize() const;
  // The frame of a vertical tape between two columns. In a low panel it is made smaller, so that `freeLines`
  // lines of text fit above it and below it.
  irr::core::recti getTapeFrame(double fromColumn, double toColumn, double height, double freeLines) const;

  Canvas& canvas;
  const FlightSnapshot& flight;
  const Map3DSettings& settings;
  const units::UnitConverter& units;
};

// The area inside a tape's frame.
irr::core::recti getInnerBox(const irr::core::recti& frame);
// The place of a pointer on a scale without an end: from -1 to 1, and 0.5 for the value `halfWay`.
double getDeflection(double value, double halfWay);
double getSlipDeflection(double slip);
