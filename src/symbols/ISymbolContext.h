#pragma once

#include <string>

#include "symbols/Style2D.h"
#include "weather/ISkyConditions.h"

class ICommonAppContext;
namespace units {
class UnitConverter;
}

// What renderers need of the application.
class ISymbolContext : public ISkyConditions {
 public:
  // Gives the drawer, the font, the skin, the pictures and the screen's size.
  virtual ICommonAppContext& getApp() = 0;
  virtual const units::UnitConverter& getUnitConverter() = 0;
  // The style for sketches. A map tells its own style in its MapConditions.
  virtual Style2D getStyle2D() = 0;
  // Whether the current leg leads to that element.
  virtual bool isProcedureTarget(int elementIndex) = 0;
  // Whether the pilot's blacklist names that class or local type of airspace.
  virtual bool isIrrelevantAirspace(const std::string& category) = 0;
};
