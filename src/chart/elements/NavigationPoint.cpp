/*
 * Tells whether two points from different sources are the same, packs their usage flags and joins
 * their data.
 */
#include "chart/elements/NavigationPoint.h"

#include "chart/elements/StaticRecord.h"
#include "core/math/Geodesy.h"

bool NavigationPoint::equals(const IChartElement* other) const {
  constexpr double sourcesDifferMetres = 3000;
  // The type is compared first, which makes the cast valid. `other` must not be null.
  return other->getType() == getType() && static_cast<const NavigationPoint*>(other)->Ident == Ident &&
         calcDistance(position, other->getPosition()) < sourcesDifferMetres;
}

void NavigationPoint::writeStaticData(StaticRecord& record) const {
  // The order must match Flag: high altitude and airways alone give 1 + 4 = 5.
  record = StaticRecord::ofFlags(getType(), {highAltUsage, lowAltUsage, usedByAirways});
}

void NavigationPoint::mergeRemarksAndUsage(const NavigationPoint& other) {
  joinTexts(remarks, other.remarks);
  highAltUsage |= other.highAltUsage;
  lowAltUsage |= other.lowAltUsage;
  usedByAirways |= other.usedByAirways;
}
