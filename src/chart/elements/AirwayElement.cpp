/*
 * Converts an airway segment to and from its chart record and its form, and words it for the
 * pilot. Reader and writer share one layout for each format. Only the optional altitudes of the
 * form need a separate function for each direction, chosen by the type of the form that the layout
 * gets.
 */
#include "chart/elements/AirwayElement.h"

#include "chart/elements/StaticRecord.h"
#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"
#include "core/math/Angles.h"

static void layOutAltitude(const FormReader& form, const std::string& key, std::optional<int>& feet) {
  bool isAvailable = false;
  form.field(key + "Avail", isAvailable);
  // Clears a value from before, so that an altitude marked as not available ends up empty.
  // emplace() then starts from 0 and hands the new value to the form to be filled.
  feet.reset();
  if (isAvailable) form.field(key, feet.emplace());
}

// Writes both keys even for a missing altitude. The 0 is then a mere filler, as the reading
// overload looks at "Avail" first.
static void layOutAltitude(const FormWriter& form, const std::string& key, const std::optional<int>& feet) {
  form.field(key + "Avail", feet.has_value());
  form.field(key, feet.value_or(0));
}

// The order of these calls is the order of the values in the record and must stay as it is for
// existing chart files.
static void layOutRecord(auto&& record, auto& airway) {
  record.longitudeFirst(airway.start);
  record.longitudeFirst(airway.end);
  record.fields(airway.isOneWay, airway.Name, airway.remarks);
  record.flagged(airway.mea);
  record.flagged(airway.moca);
  record.flagged(airway.maa);
  record.fields(airway.highAltUsage, airway.lowAltUsage);
}

static void layOutForm(const auto& form, auto& airway) {
  form.position(airway.start, "startLong", "startLat");
  form.position(airway.end, "endLong", "endLat");
  form.field("SD", airway.isOneWay);
  form.field("Name", airway.Name);
  form.field("Rem", airway.remarks);
  layOutAltitude(form, "mea", airway.mea);
  layOutAltitude(form, "moca", airway.moca);
  layOutAltitude(form, "maa", airway.maa);
  form.field("highAltUsage", airway.highAltUsage);
  form.field("lowAltUsage", airway.lowAltUsage);
}

void AirwayElement::readFromBuffer(RecordReader& record) { layOutRecord(record, *this); }

void AirwayElement::write(std::ostream& file) const { layOutRecord(RecordWriter(file, elementType), *this); }

void AirwayElement::setFromIni(const IniFile& form) { layOutForm(FormReader(form), *this); }

void AirwayElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

void AirwayElement::writeStaticData(StaticRecord& record) const {
  // The order in the list has to match the enum Flag: high altitude usage is bit 0, low altitude
  // usage bit 1.
  record = StaticRecord::ofFlags(elementType, {highAltUsage, lowAltUsage});
}

ChartPosition AirwayElement::getPosition() const {
  // Adds half the difference to the start, because a plain average fails across the date line: 179
  // and -179 would give 0, on the far side of the earth. Latitudes don't wrap and can be averaged.
  return {start.longitude + longitudeDiff(end.longitude, start.longitude) / 2,
          (start.latitude + end.latitude) / 2};
}

std::string AirwayElement::getIndicatedLabel(bool longForm, const units::UnitConverter*) const {
  return longForm ? Name + " - Airway" : Name;
}

std::string AirwayElement::createHTI(const units::UnitConverter* units) const {
  DetailsText page;
  const auto addAltitude = [&](const char* name, const std::optional<int>& feet) {
    if (feet) page.text(name + formatAltitude(*feet, units) + " msl");
  };
  addAltitude("MEA (min. enroute altitude): ", mea);
  addAltitude("MOCA (min. obstruction clearance altitude): ", moca);
  addAltitude("MAA (max. authorized altitude): ", maa);
  // An airway with neither flag also reads as "low".
  const std::string levels = !highAltUsage ? "low" : lowAltUsage ? "high and low" : "high";
  return page.text("Airway is used for " + levels + " altitudes.").remarks(remarks).toHTI();
}
