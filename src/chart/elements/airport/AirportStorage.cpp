// How an airport stands in the chart files and in its form.
#include "chart/elements/AirportElement.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"

namespace {

// These numbers stand in the data for a missing value, so a real elevation of -6000 ft couldn't be
// told from none.
constexpr std::int32_t noElevation = -6000, noPatternAltitude = -1;
// Bytes in a record, with all texts and lists empty.
constexpr std::size_t leastRunwaySize = 96, leastApproachSize = 12, leastGroupSize = 8, frequencySize = 8;
// The place of a name is its number in Runway::Surface, so both must keep the same order: "GRASS"
// at place 2 is read as GRASS = 2.
constexpr std::string_view surfaceNames[] = {"SOLID", "CRACKED", "GRASS", "WATER", "UNKNOWN"};

// Frequency groups as they are stored: a name may come twice.
using StoredGroups = std::vector<std::pair<std::string, std::vector<Frequency>>>;

// Serves both directions: the record is a RecordReader or a RecordWriter, and the runway is const
// when it is written. The order of the calls is the layout of the record, so moving or adding one
// here changes which files can be read.
void layOutRunwayRecord(auto& record, auto& runway) {
  record.fields(runway.Type, runway.lengthFeet, runway.Width, runway.direction, runway.patternSide0,
                runway.patternSide1, runway.hasLights);
  record.flagged(runway.threshold0);
  record.flagged(runway.threshold1);
  record.flagged(runway.elevationFeet0);
  record.flagged(runway.elevationFeet1);
  record.flagged(runway.glideSlope0);
  record.flagged(runway.glideSlope1);
  record.fields(runway.Name0, runway.Name1);
  for (auto* approaches : {&runway.approaches0, &runway.approaches1}) {
    record.list(*approaches, leastApproachSize, [&](auto& approach) {
      record.fields(approach.Name, approach.frequency.mhz, approach.frequency.khz);
    });
  }
  record.template storedAs<std::uint8_t>(runway.Accuracy);
}

// The groups come as a parameter of their own because they are read into a StoredGroups list but
// written straight from frequencyGroups. Both yield items with first and second, which is all the
// layout needs. The forwarding reference lets write() pass a temporary RecordWriter and
// readFromBuffer() a named reader.
void layOutRecord(auto&& record, auto& airport, auto& groups) {
  record.latitudeFirst(airport.position);
  record.fields(airport.remarks);
  record.list(airport.runways, leastRunwaySize, [&](auto& runway) { layOutRunwayRecord(record, runway); });
  record.unless(noElevation, airport.elevationFeet);
  record.fields(airport.Ident, airport.Name, airport.Fuel);
  record.list(groups, leastGroupSize, [&](auto& group) {
    record.fields(group.first);
    record.list(group.second, frequencySize,
                [&](auto& frequency) { record.fields(frequency.mhz, frequency.khz); });
  });
  record.fields(airport.isClosed, airport.isHeliport, airport.isPrivate, airport.hasGliders,
                airport.isTowered, airport.isMilitary);
  record.unless(noPatternAltitude, airport.patternAltitudeFeet);
  record.template storedAs<std::uint8_t>(airport.Accuracy);
}

// For the name "App0" the count is in "App0Cnt" and the third approach in "App0[2].Name",
// "App0[2].MHZ" and "App0[2].KHZ". Reading stops at the first approach without a Name key, even if
// the count is higher.
void layOutApproachesForm(const auto& form, const std::string& name, auto& approaches) {
  const auto key = [&](int i, const char* field) { return name + "[" + std::to_string(i) + "]." + field; };
  form.numbered(
      name + "Cnt", approaches, [&](int i) { return key(i, "Name"); },
      [&](int i, auto& approach) {
        form.field(key(i, "Name"), approach.Name);
        form.field(key(i, "MHZ"), approach.frequency.mhz);
        form.field(key(i, "KHZ"), approach.frequency.khz);
      });
}

void layOutRunwayForm(const auto& form, auto& runway) {
  // The surface is stored by name, and a name that isn't in the list is read as UNKNOWN. The
  // pattern sides below are read as plain numbers.
  form.choice("Type", runway.Type, surfaceNames, Runway::UNKNOWN);
  form.field("Len", runway.lengthFeet);
  form.field("Width", runway.Width);
  form.field("Dir", runway.direction);
  form.field("TP0", runway.patternSide0);
  form.field("TP1", runway.patternSide1);
  form.field("Light", runway.hasLights);
  // On reading, a threshold needs both of its keys. With only one of them filled it stays empty,
  // and RunwayEnds.cpp falls back on a guess.
  form.position(runway.threshold0, "Long0", "Lat0");
  form.position(runway.threshold1, "Long1", "Lat1");
  form.field("Ele0", runway.elevationFeet0);
  form.field("Ele1", runway.elevationFeet1);
  form.field("Slope0", runway.glideSlope0);
  form.field("Slope1", runway.glideSlope1);
  form.field("Name0", runway.Name0);
  form.field("Name1", runway.Name1);
  layOutApproachesForm(form, "App0", runway.approaches0);
  layOutApproachesForm(form, "App1", runway.approaches1);
  form.field("Accuracy", runway.Accuracy);
}

// Here the number follows the field's name, unlike in the keys of approaches: the second frequency
// is in "MHZ1" and "KHZ1". The MHZ key decides whether a frequency is there at all.
void layOutGroupForm(const auto& form, auto& group) {
  const auto key = [](int i, const char* field) { return field + std::to_string(i); };
  form.field("Name", group.first);
  form.numbered(
      "Count", group.second, [&](int i) { return key(i, "MHZ"); },
      [&](int i, auto& frequency) {
        form.field(key(i, "MHZ"), frequency.mhz);
        form.field(key(i, "KHZ"), frequency.khz);
      });
}

// The form's counterpart of layOutRecord, run with a FormReader or a FormWriter. Values are found
// by their keys, so the order may differ from the record's, but a renamed key no longer finds the
// value in forms written before.
void layOutForm(const auto& form, auto& airport, auto& groups) {
  form.position(airport.position);
  form.field("Ident", airport.Ident);
  form.field("Name", airport.Name);
  form.field("Rem", airport.remarks);
  form.field("Fuel", airport.Fuel);
  // Only -6000 is read as no elevation. A missing or empty key reads as 0 ft.
  form.unless("Ele", noElevation, airport.elevationFeet);
  // Each runway has a section of its own, "Run0", "Run1" and so on. With a count of 3 but only
  // Run0 and Run2 present, one runway is read.
  form.sections("RunCnt", "Run", airport.runways,
                [](const auto& section, auto& runway) { layOutRunwayForm(section, runway); });
  form.sections("FreqCnt", "Freq", groups,
                [](const auto& section, auto& group) { layOutGroupForm(section, group); });
  form.field("Clsd", airport.isClosed);
  form.field("Heli", airport.isHeliport);
  form.field("Prv", airport.isPrivate);
  form.field("Gldr", airport.hasGliders);
  form.field("Towered", airport.isTowered);
  form.field("Military", airport.isMilitary);
  form.unless("TPAlt", noPatternAltitude, airport.patternAltitudeFeet);
  form.field("Accuracy", airport.Accuracy);
}

// The last step of both ways of reading. It merges groups that share a name: two stored groups of
// the same name, with one and two frequencies, become one group of three, in stored order.
void finishReading(AirportElement& airport, const StoredGroups& groups) {
  // Without this, reading into an airport that already holds data would append to its old groups.
  airport.frequencyGroups.clear();
  for (const auto& [name, frequencies] : groups) {
    std::vector<Frequency>& group = airport.frequencyGroups[name];
    group.insert(group.end(), frequencies.begin(), frequencies.end());
  }
  // Drops every negative altitude, not just the -1 that the layouts filter out. An altitude of 0
  // stays, and an empty one counts as 0 here and stays empty.
  if (airport.patternAltitudeFeet.value_or(0) < 0) airport.patternAltitudeFeet.reset();
  // Comes last, once all the fields and the merged groups are in place.
  airport.refresh();
}

}  // namespace

// The groups go through a local list because a name may come twice in the record, and
// finishReading then brings them together.
void AirportElement::readFromBuffer(RecordReader& record) {
  StoredGroups groups;
  layOutRecord(record, *this, groups);
  finishReading(*this, groups);
}

// Writes frequencyGroups itself, so a name that came twice when it was read is now written once,
// with all its frequencies.
void AirportElement::write(std::ostream& file) const {
  layOutRecord(RecordWriter(file, elementType), *this, frequencyGroups);
}

// Overwrites every field of the layout: a key that the form lacks doesn't keep the old value but
// gives 0, empty, none or UNKNOWN.
void AirportElement::setFromIni(const IniFile& form) {
  StoredGroups groups;
  layOutForm(FormReader(form), *this, groups);
  finishReading(*this, groups);
}

// The FormWriter's constructor enters the element's type before the first field is laid out.
void AirportElement::writeToIni(IniFile& form) const {
  layOutForm(FormWriter(form, elementType), *this, frequencyGroups);
}
