// Chart elements as a list to choose from. Each is loaded once, and its distance worked out once.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <vector>

#include "core/math/ChartPosition.h"

class IChart;
class IChartElement;
namespace units {
class UnitConverter;
}

struct SearchResult {
  int index;          // in the chart
  std::string label;  // UTF-8
  std::optional<double> metres;
};

// Orders results by distance, and at the same distance the higher index first. Both results must have a
// distance.
bool isNearer(const SearchResult& a, const SearchResult& b);

// Finds chart elements for a list. Indices that name no element are left out of every list.
class ChartSearch {
 public:
  // Without a position the results have no distance.
  ChartSearch(IChart& chart, const units::UnitConverter& units, std::optional<ChartPosition> position)
      : chart(chart), units(units), position(position) {}

  // Elements with a name that begins with what the pilot has typed, in upper or lower case, and with accents
  // or in plain letters. Blanks before it don't count, nor do those behind it if nothing is found with them.
  // The nearest come first. Without a position they are in the order of their names, first those that are
  // spelled as he has typed.
  std::vector<SearchResult> findByName(const std::wstring& typed) const;
  // Airports, the nearest first: all within the smallest radius in whole miles that holds five, up to 50 NM.
  // Heliports and closed airports are left out.
  std::vector<SearchResult> findNearestAirports() const;
  // Results for these elements, in the given order.
  std::vector<SearchResult> describe(std::span<const int> indices) const;

 private:
  SearchResult describe(int index, const IChartElement& element) const;

  IChart& chart;
  const units::UnitConverter& units;
  std::optional<ChartPosition> position;
};
