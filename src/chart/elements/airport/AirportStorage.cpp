// How an airport stands in the chart files and in its form.
#include "chart/elements/AirportElement.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"

namespace {

constexpr std::int32_t noElevation = -6000, noPatternAltitude = -1;
// Bytes in a record, with all texts and lists empty.
constexpr std::size_t leastRunwaySize = 96, leastApproachSize = 12, leastGroupSize = 8, frequencySize = 8;
constexpr std::string_view surfaceNames[] = {"SOLID", "CRACKED", "GRASS", "WATER", "UNKNOWN"};

// Frequency groups as they are stored: a name may come twice.
using StoredGroups = std::vector<std::pair<std::string, std::vector<Frequency>>>;

void layOutRunwayRecord(auto& record, auto& runway) {
  record.fields(runway.Type, runway.Len, runway.Width, runway.Dir, runway.TP0, runway.TP1, runway.Light);
  record.flagged(runway.threshold0);
  record.flagged(runway.threshold1);
  record.flagged(runway.Ele0);
  record.flagged(runway.Ele1);
  record.flagged(runway.Slope0);
  record.flagged(runway.Slope1);
  record.fields(runway.Name0, runway.Name1);
  for (auto* approaches : {&runway.App0, &runway.App1}) {
    record.list(*approaches, leastApproachSize, [&](auto& approach) {
      record.fields(approach.Name, approach.frequency.mhz, approach.frequency.khz);
    });
  }
  record.template storedAs<std::uint8_t>(runway.Accuracy);
}

void layOutRecord(auto&& record, auto& airport, auto& groups) {
  record.latitudeFirst(airport.position);
  record.fields(airport.Rem);
  record.list(airport.runways, leastRunwaySize, [&](auto& runway) { layOutRunwayRecord(record, runway); });
  record.unless(noElevation, airport.Ele);
  record.fields(airport.Ident, airport.Name, airport.Fuel);
  record.list(groups, leastGroupSize, [&](auto& group) {
    record.fields(group.first);
    record.list(group.second, frequencySize,
                [&](auto& frequency) { record.fields(frequency.mhz, frequency.khz); });
  });
  record.fields(airport.Clsd, airport.Heli, airport.Prv, airport.Gldr, airport.Towered, airport.Military);
  record.unless(noPatternAltitude, airport.TPAlt);
  record.template storedAs<std::uint8_t>(airport.Accuracy);
}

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
  form.choice("Type", runway.Type, surfaceNames, Runway::UNKNOWN);
  form.field("Len", runway.Len);
  form.field("Width", runway.Width);
  form.field("Dir", runway.Dir);
  form.field("TP0", runway.TP0);
  form.field("TP1", runway.TP1);
  form.field("Light", runway.Light);
  form.position(runway.threshold0, "Long0", "Lat0");
  form.position(runway.threshold1, "Long1", "Lat1");
  form.field("Ele0", runway.Ele0);
  form.field("Ele1", runway.Ele1);
  form.field("Slope0", runway.Slope0);
  form.field("Slope1", runway.Slope1);
  form.field("Name0", runway.Name0);
  form.field("Name1", runway.Name1);
  layOutApproachesForm(form, "App0", runway.App0);
  layOutApproachesForm(form, "App1", runway.App1);
  form.field("Accuracy", runway.Accuracy);
}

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

void layOutForm(const auto& form, auto& airport, auto& groups) {
  form.position(airport.position);
  form.field("Ident", airport.Ident);
  form.field("Name", airport.Name);
  form.field("Rem", airport.Rem);
  form.field("Fuel", airport.Fuel);
  form.unless("Ele", noElevation, airport.Ele);
  form.sections("RunCnt", "Run", airport.runways,
                [](const auto& section, auto& runway) { layOutRunwayForm(section, runway); });
  form.sections("FreqCnt", "Freq", groups,
                [](const auto& section, auto& group) { layOutGroupForm(section, group); });
  form.field("Clsd", airport.Clsd);
  form.field("Heli", airport.Heli);
  form.field("Prv", airport.Prv);
  form.field("Gldr", airport.Gldr);
  form.field("Towered", airport.Towered);
  form.field("Military", airport.Military);
  form.unless("TPAlt", noPatternAltitude, airport.TPAlt);
  form.field("Accuracy", airport.Accuracy);
}

void finishReading(AirportElement& airport, const StoredGroups& groups) {
  airport.frequencyGroups.clear();
  for (const auto& [name, frequencies] : groups) {
    std::vector<Frequency>& group = airport.frequencyGroups[name];
    group.insert(group.end(), frequencies.begin(), frequencies.end());
  }
  if (airport.TPAlt.value_or(0) < 0) airport.TPAlt.reset();
  airport.refresh();
}

}  // namespace

void AirportElement::readFromBuffer(RecordReader& record) {
  StoredGroups groups;
  layOutRecord(record, *this, groups);
  finishReading(*this, groups);
}

void AirportElement::write(std::ostream& file) const {
  layOutRecord(RecordWriter(file, elementType), *this, frequencyGroups);
}

void AirportElement::setFromIni(const IniFile& form) {
  StoredGroups groups;
  layOutForm(FormReader(form), *this, groups);
  finishReading(*this, groups);
}

void AirportElement::writeToIni(IniFile& form) const {
  layOutForm(FormWriter(form, elementType), *this, frequencyGroups);
}
