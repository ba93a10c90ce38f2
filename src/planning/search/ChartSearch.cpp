/*
 * Searches the chart by the beginning of a name, or for airports near a position. Both ways gather
 * indices of chart elements and turn them into results through describe(), which adds a label and,
 * where the position is known, the distance. That distance decides the order, so sorting with
 * isNearer() requires a position. Without one, names keep the order in which they were found, and
 * the search for airports finds nothing.
 */
#include "planning/search/ChartSearch.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <set>

#include "chart/IChart.h"
#include "chart/elements/AirportElement.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"

namespace {

// Changes the case of the accented letters of Latin-1, and of no others.
wchar_t withCase(wchar_t letter, bool isUpper) {
  constexpr wchar_t lowerCaseBit = 0x20;
  // In Latin-1 the two cases differ by this one bit: é is U+00E9 and É is U+00C9. Clearing it also
  // turns ÷ into ×, so the one exception below covers both signs.
  const wchar_t upper = letter & ~lowerCaseBit;
  const bool isAccented = upper >= L'\u00C0' && upper <= L'\u00DE' && upper != L'\u00D7';
  if (!isAccented) return letter;
  return isUpper ? upper : upper | lowerCaseBit;
}

// The chart turns only plain letters to upper case: an accented letter is filed as the name has it. So the
// search asks for the text as typed, as in a name in capitals, and as in a name whose words begin with a
// capital.
std::set<std::string> listSpellings(const std::wstring& typed) {
  std::wstring capitals = typed, words = typed;
  for (std::size_t i = 0; i < typed.size(); ++i) {
    capitals[i] = withCase(typed[i], true);
    // With "são" typed, the words stay "são" and the capitals become "sÃo", so the set ends up
    // with two spellings.
    words[i] = withCase(typed[i], i == 0 || typed[i - 1] == L' ' || typed[i - 1] == L'-');
  }
  std::set<std::string> spellings;
  for (const std::wstring& spelling : {typed, capitals, words})
    spellings.insert(convertStringToUpper(convertWStringToUtf8String(spelling)));
  return spellings;
}

// Goes with each query, not with the whole search: matchAsFiled() makes up to three.
constexpr int mostMatches = 100;

std::vector<int> matchAsFiled(IChart& chart, const std::wstring& beginning) {
  std::vector<int> matches;
  for (const std::string& spelling : listSpellings(beginning))
    std::ranges::copy(chart.getMatchingChartElements(spelling, mostMatches), std::back_inserter(matches));
  return matches;
}

std::vector<int> matchPlainly(IChart& chart, const std::wstring& beginning) {
  return chart.getPlainlyMatchingChartElements(convertStringToUpper(convertWStringToUtf8String(beginning)),
                                               mostMatches);
}

}  // namespace

// Both results need a distance. At equal distances the higher index comes first: 7 before 3.
bool isNearer(const SearchResult& a, const SearchResult& b) {
  return std::pair(*a.metres, b.index) < std::pair(*b.metres, a.index);
}

std::vector<SearchResult> ChartSearch::findByName(const std::wstring& typed) const {
  constexpr wchar_t blanks[] = L" \t\u00A0";
  const std::size_t first = typed.find_first_not_of(blanks);
  if (first == typed.npos) return {};
  const std::size_t end = typed.find_last_not_of(blanks) + 1;
  std::set<int> seen;
  std::vector<int> indices;
  for (const auto match : {matchAsFiled, matchPlainly}) {
    // A blank at the end may lead on to the name's next word, so it counts at first.
    std::vector<int> matches = match(chart, typed.substr(first));
    // If nothing begins with "san ", say, "san" is tried. Blanks in front are cut off both times.
    if (matches.empty()) matches = match(chart, typed.substr(first, end - first));
    // Both ways of matching may find the same element; only its first appearance counts.
    for (const int index : matches)
      if (seen.insert(index).second) indices.push_back(index);
  }
  std::vector<SearchResult> results = describe(indices);
  if (position) std::ranges::sort(results, isNearer);
  return results;
}

std::vector<SearchResult> ChartSearch::findNearestAirports() const {
  constexpr double widestRadiusNM = 50;
  constexpr std::size_t enough = 5;
  std::vector<SearchResult> results;
  if (!position) return results;
  for (const int index : chart.findChartElementsInVicinity(*position, widestRadiusNM, true)) {
    const auto* airport = elementAs<AirportElement>(chart.getChartElement(index));
    if (airport && !airport->isHeliport && !airport->isClosed) results.push_back(describe(index, *airport));
  }
  std::ranges::sort(results, isNearer);
  if (results.size() <= enough) return results;
  // The radius is that of the fifth airport, rounded up to whole miles and at least 1. With the
  // fifth at 7.3 NM it is 8: a sixth at 7.8 stays, one at 8.4 goes. So more than five may remain.
  const double radiusNM =
      std::max(1.0, std::ceil(*results[enough - 1].metres / units::metresPerNauticalMile));
  std::erase_if(results, [=](const SearchResult& result) {
    return *result.metres > radiusNM * units::metresPerNauticalMile;
  });
  return results;
}

std::vector<SearchResult> ChartSearch::describe(std::span<const int> indices) const {
  std::vector<SearchResult> results;
  // An index without an element is left out, so there may be fewer results than indices.
  for (const int index : indices)
    if (const IChartElement* element = chart.getChartElement(index))
      results.push_back(describe(index, *element));
  return results;
}

SearchResult ChartSearch::describe(int index, const IChartElement& element) const {
  // A label may have several lines, but a result's text is to have just one.
  return {index, replaceString(element.getIndicatedLabel(true, &units), "\n", " "),
          position ? std::optional(calcDistance(*position, element.getPosition())) : std::nullopt};
}
