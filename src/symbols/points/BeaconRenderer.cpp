/*
 * Decides which beacons are candidates for the map and the 3D view, by the shown airways, the
 * layers and the current procedure.
 */
#include "symbols/points/BeaconRenderer.h"

#include "symbols/IMap3D.h"
#include "symbols/ISymbolContext.h"
#include "symbols/MapConditions.h"
#include "symbols/SymbolRules.h"

bool BeaconRenderer::isPotentiallyRenderable(int index, const MapConditions& map,
                                             const StaticRecord& record) const {
  constexpr double widestArea = 30;
  const double area = map.screenSquareDegrees;
  // With a limit of 2.5, every beacon qualifies up to 2.5 square degrees and those of shown
  // airways up to 30. A target of the procedure qualifies at any width.
  return area <= allShownArea || (area <= widestArea && isOnShownAirway(map.layers, record)) ||
         context.isProcedureTarget(index);
}

bool BeaconRenderer::isPotentiallyRenderable3D(int index, const IMap3D& view,
                                               const StaticRecord& record) const {
  return isShownFix(view.getLayers(), record) || context.isProcedureTarget(index);
}
