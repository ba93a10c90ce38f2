/*
 * Builds the airport's label, title and frequency list, and picks the frequency group to show
 * first. The pick ranks each group's name against a fixed list of words, using a whole-word search
 * that respects case, so both sides are brought to upper case before they are compared.
 */
#include "symbols/airport/AirportTexts.h"

#include <utility>

#include "chart/elements/AirportElement.h"
#include "chart/elements/airport/LandingNote.h"
#include "core/text/Strings.h"
#include "symbols/SymbolRules.h"

namespace {

constexpr std::string_view ownName = "";  // stands for the airport's name or identifier
constexpr std::string_view frequencyPriority[] = {"TWR",    "TOWER", "INFO", "CTAF",
                                                  "UNICOM", ownName, "RDO",  "RADIO"};
// One past the last rank, which is also what rankOf returns when no word fits.
constexpr std::size_t noRank = std::size(frequencyPriority);

// Looks both ways, so a group "SPRINGFIELD TOWER" fits the name "Springfield", and a group
// "SPRINGFIELD" fits "Springfield Municipal". `group` must already be in upper case.
bool shareWords(const std::string& group, const std::string& name) {
  const std::string upper = convertStringToUpper(name);
  return !name.empty() && (isWordInside(group, upper) || isWordInside(upper, group));
}

// How likely a pilot calls the group. A lower rank is more likely.
std::size_t rankOf(const std::string& groupName, const AirportElement& airport) {
  const std::string group = convertStringToUpper(groupName);
  const auto fits = [&](std::string_view word) {
    return word == ownName ? shareWords(group, airport.Name) || shareWords(group, airport.Ident)
                           : isWordInside(group, word);
  };
  // The first word that fits decides: "INFO RADIO" gets 2 for INFO, not 7 for RADIO.
  return std::size_t(std::ranges::find_if(frequencyPriority, fits) - frequencyPriority);
}

}  // namespace

const FrequencyGroups::value_type* findBestFrequencyForIndication(const AirportElement& airport) {
  // Pairs compare by rank first, then by length: "TWR" gives (0, 3) and "TWR NORTH" (0, 9). Groups
  // without a rank all count as length 0, so the first of them wins if nothing better exists.
  const auto best = std::ranges::min_element(airport.frequencyGroups, {}, [&](const auto& group) {
    const std::size_t rank = rankOf(group.first, airport);
    return std::pair(rank, rank == noRank ? 0 : group.first.size());  // "TWR" comes before "TWR NORTH"
  });
  // The pointer leads into the airport's own groups, so it is valid only as long as they are.
  return best == airport.frequencyGroups.end() ? nullptr : &*best;
}

bool isWordInside(std::string_view text, std::string_view word) {
  constexpr std::string_view separators = ".:,; \t-_/\\()[]=!?";
  const auto endsWord = [&](std::size_t i) {
    return i == text.size() || separators.find(text[i]) != text.npos;
  };
  // A hit inside a longer word doesn't end the search: in "TWRS TWR" the first is refused because
  // of the S, and the second counts.
  for (std::size_t start = text.find(word); start != text.npos; start = text.find(word, start + 1))
    if ((start == 0 || endsWord(start - 1)) && endsWord(start + word.size())) return true;
  return false;
}

std::string listFrequencies(const std::vector<Frequency>& frequencies) {
  std::string text;
  for (const Frequency& frequency : frequencies)
    text += (text.empty() ? "" : ", ") + describeFrequency(frequency);
  return text;
}

std::wstring createAirportLabel(const AirportElement& airport, double screenSquareDegrees) {
  constexpr double namedArea = 0.21;
  const std::wstring identifier = convertUtf8ToWString(airport.Ident);
  // An airport without a name gets its identifier at any scale.
  if (screenSquareDegrees >= namedArea || airport.Name.empty()) return identifier;
  return shortenName(convertUtf8ToWString(airport.Name), L"..") +
         (identifier.empty() ? L"" : L"\n" + identifier);
}

std::wstring createAirportTitle(const AirportElement& airport) {
  const std::string note = getLandingNote(airport);
  // The note stands before the name. With neither name nor identifier, the kind of airport serves
  // as title, such as "Private Heliport".
  if (!airport.Ident.empty() || !airport.Name.empty()) return joinTitle(airport.Ident, note + airport.Name);
  return convertUtf8ToWString(note + (airport.isPrivate ? "Private " : "") +
                              (airport.isHeliport ? "Heliport" : "Airport"));
}
