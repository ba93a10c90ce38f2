// What planning asks of the chart. Both functions look only at the cells round their place.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "core/math/ChartPosition.h"

class IChartElementSource;
class IProcedure;

struct ConnectedAirway {
  std::string label;  // as in "V1 (Course 45)"
  double course;      // on which the airway leaves the fix, degrees true
};

// The airway segments that begin or end at the fix, in the order of their labels, and only one for each
// label.
std::vector<ConnectedAirway> findConnectedAirways(IChartElementSource& chart, ChartPosition fix);

// Which airports count besides the open, public and ordinary ones that have an identifier.
struct AirportFilter {
  bool heliports = false, withoutIdentifier = false, closed = false, privateOnes = false;
  bool special = false;  // where gliders or ultralights fly
};

// The chart indices of the airports in a corridor of that width along the legs' paths, in the order in which
// they are passed.
std::vector<int> findAirportsInCorridor(IChartElementSource& chart,
                                        std::span<const std::unique_ptr<IProcedure>> legs, double widthMetres,
                                        const AirportFilter& filter = {});
