// The description of an invented region, as region.txt holds it and explains it.
#pragma once

#include <iosfwd>
#include <map>
#include <string>
#include <vector>

#include "core/math/ChartPosition.h"

// A point on a flat map round the region's centre.
struct RegionPoint {
  double eastKm = 0, northKm = 0;
  double feet = 0;  // the height, if the description gives one

  ChartPosition toPosition(ChartPosition centre = {}) const;
};
using RegionLine = std::vector<RegionPoint>;

struct Statement {
  std::string kind, name;
  std::map<std::string, std::string> values;  // a flag has the value "1"
  RegionLine points;                          // curves and circles are drawn out

  bool has(const std::string& key) const { return values.contains(key); }
  // The value as a number; 0 if the statement doesn't have that key.
  double getNumber(const std::string& key) const;
  // Whether the statement is an area, whose last point is joined to the first.
  bool isOutline() const;
};
using Description = std::vector<Statement>;

// Both functions throw a std::runtime_error that names what they can't understand.
Description readDescription(std::istream& text);
Description readDescription(const std::string& path);
