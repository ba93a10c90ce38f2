#include "procedures/ChartQueries.h"

#include <cmath>
#include <map>
#include <set>

#include "chart/IChartElementSource.h"
#include "chart/elements/AirportElement.h"
#include "chart/elements/AirwayElement.h"
#include "core/math/Geodesy.h"
#include "procedures/IProcedure.h"
#include "procedures/geometry/CourseLists.h"

static void addLeavesAround(std::set<int>& leaves, IChartElementSource& chart, ChartPosition centre,
                            double side) {
  ChartPosition northWest, southEast;
  calcRectangleAround(northWest, southEast, centre, side);
  for (const int leaf : chart.getOverlappingLeaves(northWest, southEast)) leaves.insert(leaf);
}

static std::set<int> findElements(IChartElementSource& chart, const std::set<int>& leaves,
                                  IChartElement::Type type) {
  std::set<int> indices;
  for (const int leaf : leaves)
    for (const AreaEntry& entry : chart.getArea(leaf)->getEntries())
      if (entry.record.getType() == type) indices.insert(entry.index);
  return indices;
}

std::vector<ConnectedAirway> findConnectedAirways(IChartElementSource& chart, ChartPosition fix) {
  constexpr double reach = 100;  // metres
  std::set<int> leaves;
  addLeavesAround(leaves, chart, fix, 2 * reach);
  std::map<std::string, double> courses;
  for (const int index : findElements(chart, leaves, IChartElement::AIRWAY_SEGMENT)) {
    const auto* airway = elementAs<AirwayElement>(chart.getChartElement(index));
    if (!airway) continue;
    const bool beginsHere = calcDistance(airway->start, fix) < reach;
    if (!beginsHere && calcDistance(airway->end, fix) >= reach) continue;
    const double course =
        beginsHere ? calcBearing(airway->start, airway->end) : calcBearing(airway->end, airway->start);
    courses[airway->Name + " (Course " + std::to_string(std::lround(course)) + ")"] = course;
  }
  std::vector<ConnectedAirway> airways;
  for (const auto& [label, course] : courses) airways.push_back({label, course});
  return airways;
}

static bool isWanted(const AirportElement& airport, const AirportFilter& filter) {
  return (filter.heliports || !airport.isHeliport) && (filter.withoutIdentifier || !airport.Ident.empty()) &&
         (filter.closed || !airport.isClosed) && (filter.privateOnes || !airport.isPrivate) &&
         (filter.special || !airport.hasGliders);
}

// The leaves along the route: a square round each piece holds the corridor along it.
static std::set<int> findLeavesAlong(IChartElementSource& chart, const CourseList& route, double width) {
  std::set<int> leaves;
  for (std::size_t i = 1; i < route.size(); ++i) {
    const double length = calcDistance(route[i - 1].position, route[i].position);
    addLeavesAround(leaves, chart, route[i].position, width + 2 * length);
  }
  return leaves;
}

std::vector<int> findAirportsInCorridor(IChartElementSource& chart,
                                        std::span<const std::unique_ptr<IProcedure>> legs, double widthMetres,
                                        const AirportFilter& filter) {
  CourseList route;
  for (const auto& leg : legs) append(route, leg->getCourseList());
  for (CourseElement& point : route) point.altitudeMetres = 0;

  // By the nearest piece, and then by the metres along it.
  std::multimap<std::pair<std::size_t, double>, int> passed;
  for (const int index :
       findElements(chart, findLeavesAlong(chart, route, widthMetres), IChartElement::AIRPORT)) {
    const auto* airport = elementAs<AirportElement>(chart.getChartElement(index));
    if (!airport || !isWanted(*airport, filter)) continue;
    const ClosestPoint abeam = *findClosest(route, airport->getPosition(), 0);
    if (calcDistance(airport->getPosition(), abeam.position) <= widthMetres / 2)
      passed.insert({{abeam.pieceEnd, -calcDistance(abeam.position, route[abeam.pieceEnd].position)}, index});
  }
  std::vector<int> airports;
  for (const auto& [place, index] : passed) airports.push_back(index);
  return airports;
}
