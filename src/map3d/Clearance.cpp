/*
 * Finds an altitude 110 metres above the highest measured ground of the active terrain mesh and 61
 * metres above the highest obstacle around, whichever is higher.
 */
#include "map3d/Clearance.h"

#include <algorithm>

#include "chart/IChart.h"
#include "chart/elements/records/AltitudeCode.h"
#include "core/math/Geodesy.h"
#include "map3d/FlightSnapshot.h"
#include "panels/IPanelContext.h"
#include "symbols/IMap3D.h"
#include "terrain/TerrainManager.h"

// The top of the highest obstacle nearby, in metres above the sea. Obstacles that the view doesn't show count
// too.
static std::optional<double> findHighestObstacle(IChart& chart, const ChartPosition& position) {
  ChartPosition northWest, southEast;
  calcRectangleAround(northWest, southEast, position, 2 * IMap3D::elementRange);
  std::optional<double> highest;
  // Obstacles aren't tested against the rectangle: one outside it counts too if its leaf overlaps.
  for (const int leaf : chart.getOverlappingLeaves(northWest, southEast))
    for (const AreaEntry& entry : chart.getArea(leaf)->getEntries())
      if (entry.record.getType() == IChartElement::OBSTRUCTION)
        highest = std::max(highest, std::optional(decode16BitAltitude(entry.record.getWord())));
  return highest;
}

Clearance Clearance::find(IPanelContext& context, const FlightSnapshot& flight) {
  constexpr double overGround = 110, overObstacles = 61;  // metres
  const TerrainManager* terrain = context.getTerrainManager();
  if (!terrain || terrain->getActiveMesh().hasGaps) return {.isGroundUnknown = true};
  // A ground elevation is recorded only when the position is known, so the position can be read
  // below.
  if (!flight.groundElevationMetres || terrain->getActiveMesh().isUndefined) return {};  // still loading
  const double overAll = terrain->getActiveMesh().highestMeasured + overGround;
  const std::optional<double> obstacle =
      context.getChart() ? findHighestObstacle(*context.getChart(), *flight.position) : std::nullopt;
  // Ground at 500 gives 610. An obstacle top at 580 raises that to 641, while one at 540 gives 601
  // and changes nothing.
  return {.metres = obstacle ? std::max(overAll, *obstacle + overObstacles) : overAll};
}
