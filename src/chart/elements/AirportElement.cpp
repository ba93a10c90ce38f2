/*
 * Derives from an airport's fields what the chart, the search and the merging of data sources
 * need. The fields are public, while the sketch and the search names are made from them, so
 * refresh() must follow each change. equals() decides whether two records mean the same airport,
 * and merge() then fills gaps in this one from the other.
 */
#include "chart/elements/AirportElement.h"

#include <algorithm>
#include <string_view>

#include "chart/elements/StaticRecord.h"
#include "chart/elements/airport/AirportPage.h"
#include "chart/elements/airport/LandingNote.h"
#include "core/math/Geodesy.h"

void AirportElement::refresh() {
  sketch = std::make_unique<AirportSketch>(*this);
  searchNames.reset();
}

void AirportElement::writeStaticData(StaticRecord& record) const {
  // The order must be that of the Flag enum, since readers ask for a flag by its number there.
  record = StaticRecord::ofFlags(
      elementType, {isClosed, isHeliport, isPrivate, hasGliders, isTowered, isMilitary, runways.empty()});
}

std::string AirportElement::getIndicatedLabel(bool longForm, const units::UnitConverter*) const {
  if (!longForm) return Ident;
  const std::string note = getLandingNote(*this);
  return (Ident.empty() ? note : Ident + " " + note + "- ") + Name +
         (isHeliport ? " - Heliport" : " - Airport");
}

std::string AirportElement::createHTI(const units::UnitConverter* units) const {
  return createAirportPage(*this, units);
}

FrequencyGroups AirportElement::getNavFrequencies() const {
  FrequencyGroups groups;
  for (const Runway& runway : runways)
    for (const bool first : {true, false})
      for (const Approach& approach : runway.getApproaches(first))
        groups["RWY " + runway.getDesignator(first) + " " + approach.Name].push_back(approach.frequency);
  return groups;
}

// Appends the words of the text. A single letter counts only at the end, where it tells airports of the same
// name apart.
static void addWords(const std::string& text, std::vector<std::string>& names) {
  constexpr std::string_view separators = " \t#&'()*+,-./:;<=>[\\]_{|}~";
  std::size_t start = 0;
  for (std::size_t end; (end = text.find_first_of(separators, start)) != std::string::npos; start = end + 1)
    if (end - start >= 2) names.push_back(text.substr(start, end - start));
  // "Bad X-Feld B" gives "Bad" and "Feld" in the loop, which drops the "X", and "B" here. A text
  // without separators adds nothing, as the caller has already listed it whole.
  if (start > 0 && start < text.size()) names.push_back(text.substr(start));
}

const std::vector<std::string>& AirportElement::getSearchNames() const {
  // The list is kept until refresh() drops it, so a changed Ident or Name isn't found before that.
  if (searchNames) return *searchNames;
  std::vector<std::string>& names = searchNames.emplace();
  if (!Ident.empty()) names.push_back(Ident);
  if (!Name.empty()) names.push_back(Name);
  addWords(Ident, names);
  addWords(Name, names);
  return names;
}

bool AirportElement::equals(const IChartElement* element) const {
  // How far apart two sources of data may place the same airport.
  constexpr double heliportMetres = 100, identifiedMetres = 3000, unidentifiedMetres = 1500;
  const AirportElement* other = elementAs<AirportElement>(element);
  if (!other) return false;
  const double metres = calcDistance(position, other->position);
  // Two heliports are compared without regard to isClosed, and within a much smaller distance, as
  // several may lie close together.
  if (isHeliport && other->isHeliport) return Ident == other->Ident && metres < heliportMetres;
  if (isClosed != other->isClosed || isHeliport != other->isHeliport) return false;
  if (!Ident.empty()) return Ident == other->Ident && metres < identifiedMetres;
  // Here this airport has no Ident. If the other has none either, the distance alone decides; if
  // it has one, both must bear the same name, and an empty name doesn't count.
  return (other->Ident.empty() || (!Name.empty() && Name == other->Name)) && metres < unidentifiedMetres;
}

static void addMissingFrequencies(FrequencyGroups& own, const FrequencyGroups& others) {
  // A frequency counts as known under whatever group name it stands, so differing names in two
  // sources don't double it.
  const auto isKnown = [&](const Frequency& frequency) {
    return std::ranges::any_of(
        own, [&](const auto& group) { return std::ranges::count(group.second, frequency) > 0; });
  };
  for (const auto& [name, frequencies] : others)
    for (const Frequency& frequency : frequencies)
      if (!isKnown(frequency)) own[name].push_back(frequency);
}

void AirportElement::merge(const IChartElement* element) {
  const AirportElement* other = elementAs<AirportElement>(element);
  if (!other) return;
  // The accuracy belongs to the elevation, so both are taken together or not at all.
  if (!elevationFeet && other->elevationFeet) {
    elevationFeet = other->elevationFeet;
    Accuracy = other->Accuracy;
  }
  joinTexts(remarks, other->remarks);
  if (Name.empty()) Name = other->Name;
  if (Fuel.empty()) Fuel = other->Fuel;
  if (frequencyGroups.empty())
    frequencyGroups = other->frequencyGroups;
  else
    addMissingFrequencies(frequencyGroups, other->frequencyGroups);
  // Runways are taken as a whole list or not at all, so those of two sources are never mixed.
  if (runways.empty()) runways = other->runways;
  // Flags are only switched on: what either source says of the airport holds afterwards.
  isHeliport |= other->isHeliport;
  isPrivate |= other->isPrivate;
  hasGliders |= other->hasGliders;
  isTowered |= other->isTowered;
  isMilitary |= other->isMilitary;
  // This must come last: the sketch points into `runways`, which may just have been replaced, and
  // the name may be new.
  refresh();
}
