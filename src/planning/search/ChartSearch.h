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

// By distance, then the higher index first. Both need a distance.
bool isNearer(const SearchResult& a, const SearchResult& b);

// Indices that name no element are left out of every list.
class ChartSearch {
 public:
  // Without a position nothing has a distance.
  ChartSearch(IChart& chart, const units::UnitConverter& units, std::optional<ChartPosition> position)
      : chart(chart), units(units), position(position) {}

  // Those with a name that begins so, in any case. Nearest first, else in the order of their names.
  std::vector<SearchResult> findByName(const std::wstring& beginning) const;
  // Nearest first: all within the fewest whole miles that hold five, but within 50 NM. No heliports, and none
  // that is closed.
  std::vector<SearchResult> findNearestAirports() const;
  // In that order.
  std::vector<SearchResult> describe(std::span<const int> indices) const;

 private:
  SearchResult describe(int index, const IChartElement& element) const;

  IChart& chart;
  const units::UnitConverter& units;
  std::optional<ChartPosition> position;
};
