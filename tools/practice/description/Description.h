// The description of an invented region, as region.txt holds it and explains it.
#pragma once

#include <iosfwd>
#include <map>
#include <string>
#include <vector>

#include "core/math/ChartPosition.h"

// On a flat map around the region's centre.
struct RegionPoint {
  double eastKm = 0, northKm = 0;
  double feet = 0;  // where the description gives a height

  ChartPosition toPosition(ChartPosition centre = {}) const;
};
using RegionLine = std::vector<RegionPoint>;

struct Statement {
  std::string kind, name;
  std::map<std::string, std::string> values;  // a flag's is "1"
  RegionLine points;                          // curves and circles are drawn out

  bool has(const std::string& key) const { return values.contains(key); }
  // 0 where it has none.
  double getNumber(const std::string& key) const;
  // Of the kinds that are an area: the last point is joined to the first.
  bool isOutline() const;
};
using Description = std::vector<Statement>;

// Both throw a std::runtime_error that names what they can't understand.
Description readDescription(std::istream& text);
Description readDescription(const std::string& path);
