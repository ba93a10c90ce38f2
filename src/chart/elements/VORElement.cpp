/*
 * Loads, saves, edits, describes and merges a VOR or TACAN station. The kind decides which
 * equipment the station has, and with it the frequency groups and the result of a merge. It may
 * hold a number that names no kind, so the code asks the two equipment tests below before it
 * relies on it. Both ways of reading end by dropping an impossible variation.
 */
#include "chart/elements/VORElement.h"

#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"

using Kind = VORElement::Kind;

// A VORTAC passes both this test and the next; a number that names no kind passes neither.
static bool hasVOR(Kind kind) { return kind == Kind::VOR || kind == Kind::VORTAC || kind == Kind::VORDME; }
static bool hasTacan(Kind kind) { return kind == Kind::VORTAC || kind == Kind::TACAN; }

// Finds the kind that covers the equipment of both. VORDME and TACAN give VORTAC, VOR and VORDME
// give VORDME, and two unknown kinds give VOR.
static Kind joinEquipment(Kind a, Kind b) {
  if (hasTacan(a) || hasTacan(b)) return hasVOR(a) || hasVOR(b) ? Kind::VORTAC : Kind::TACAN;
  return a == Kind::VORDME || b == Kind::VORDME ? Kind::VORDME : Kind::VOR;
}

static void layOutRecord(auto&& record, auto& vor) {
  record.latitudeFirst(vor.position);
  // The order is that of the file, for reader and writer alike. The kind is stored as its number,
  // so Kind must not be renumbered.
  record.fields(vor.frequency.mhz, vor.frequency.khz, vor.Ident, vor.Name, vor.FSS, vor.remarks, vor.VORType,
                vor.Tacan, vor.highAltUsage, vor.lowAltUsage, vor.usedByAirways);
  record.unless(RadioBeacon::noVariation, vor.magneticVariation);
}

static void layOutForm(const auto& form, auto& vor) {
  layOutNavigationPoint(form, vor);
  form.field("MHZ", vor.frequency.mhz);
  form.field("KHZ", vor.frequency.khz);
  form.field("Name", vor.Name);
  form.field("FSS", vor.FSS);
  form.field("Tacan", vor.Tacan);
  form.choice("VORType", vor.VORType, VORElement::vorTypeNames, Kind::VOR);
  form.unless("magneticVariation", RadioBeacon::noVariation, vor.magneticVariation);
}

void VORElement::readFromBuffer(RecordReader& record) {
  layOutRecord(record, *this);
  dropImpossibleVariation();
}

void VORElement::write(std::ostream& file) const { layOutRecord(RecordWriter(file, elementType), *this); }

void VORElement::setFromIni(const IniFile& form) {
  layOutForm(FormReader(form), *this);
  dropImpossibleVariation();
}

void VORElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

std::string VORElement::getKindName() const {
  // Only the four named kinds pass a test, so the index stays within the table; any other number
  // takes entry 0.
  return std::string(vorTypeNames[hasVOR(VORType) || hasTacan(VORType) ? std::size_t(VORType) : 0]);
}

std::string VORElement::getIndicatedLabel(bool longForm, const units::UnitConverter*) const {
  return longForm ? Ident + " - " + Name + " - " + getKindName() : Ident;
}

std::string VORElement::createHTI(const units::UnitConverter*) const {
  DetailsText page;
  if (!Tacan.empty()) page.text("Tacan channel: " + Tacan);
  if (!FSS.empty()) page.title("FSS:").text(breakListLines(FSS));
  return page.remarks(remarks).toHTI();
}

FrequencyGroups VORElement::getNavFrequencies() const {
  FrequencyGroups groups;
  // A VORTAC gets both groups and an unknown kind gets none. A TACAN has a channel in place of a
  // frequency, so the channel goes into the group's name and the entry is a default Frequency.
  if (hasVOR(VORType)) groups["VOR"] = {frequency};
  if (hasTacan(VORType)) groups["TACAN: " + Tacan] = {Frequency()};
  return groups;
}

void VORElement::merge(const IChartElement* element) {
  const VORElement* other = elementAs<VORElement>(element);
  if (!other) return;
  // mergeBeacon fills only an empty name, so the default one has to be replaced here.
  if (Name == "unnamed") Name = other->Name;
  mergeBeacon(*other);
  // Either value marks the frequency as unknown. It is replaced as a whole, so that megahertz and
  // kilohertz never come from different sources.
  if (frequency.mhz == 0 || frequency.khz == -1) frequency = other->frequency;
  joinTexts(FSS, other->FSS);
  if (Tacan.empty()) Tacan = other->Tacan;
  VORType = joinEquipment(VORType, other->VORType);
}
