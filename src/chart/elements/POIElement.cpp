/*
 * Loads, saves, edits and labels a point of interest, and translates between its kinds and their
 * names. The kind is a raw number that a damaged record may put out of range, so it is limited
 * before it is used as an index.
 */
#include "chart/elements/POIElement.h"

#include "chart/elements/StaticRecord.h"
#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"

// Stands for a missing elevation in records and forms, so this number can't be used as a real one.
static constexpr std::int16_t noElevation = 32767;

static void layOutRecord(auto&& record, auto& poi) {
  // Kind and name come before the position here, and longitude before latitude, unlike in the
  // other point elements.
  record.fields(poi.type, poi.name);
  record.longitudeFirst(poi.position);
  record.unless(noElevation, poi.elevationFeet);
}

static void layOutForm(const auto& form, auto& poi) {
  form.choice("type", poi.type, POIElement::typeNames, POIElement::NO_KIND);
  form.field("name", poi.name);
  form.position(poi.position);
  form.unless("Alt", noElevation, poi.elevationFeet);
}

void POIElement::readFromBuffer(RecordReader& record) { layOutRecord(record, *this); }

void POIElement::write(std::ostream& file) const { layOutRecord(RecordWriter(file, elementType), *this); }

void POIElement::setFromIni(const IniFile& form) { layOutForm(FormReader(form), *this); }

void POIElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

void POIElement::writeStaticData(StaticRecord& record) const { record = StaticRecord::of(elementType, type); }

POIElement::POIType POIElement::getTypeFromString(std::string_view name) {
  // The search stops before the last entry, so a name that isn't found yields NO_KIND. The match
  // is exact: "town" is at index 10, which is TOWN, but "Town" is NO_KIND.
  return POIType(std::find(typeNames.begin(), typeNames.begin() + NO_KIND, name) - typeNames.begin());
}

std::string POIElement::getStringFromType(POIType type) {
  // A damaged number such as 200 is cut to NO_KIND, 25, the last index of the table.
  return std::string(typeNames[std::min(type, NO_KIND)]);
}

std::string POIElement::getIndicatedLabel(bool longForm, const units::UnitConverter* units) const {
  if (!longForm) return name;
  // An elevation of 0 is a known one and is shown; only a missing one is left out.
  const std::string height = elevationFeet ? formatAltitudeWithUnit(*elevationFeet, units) + " MSL " : "";
  return name + " " + height + "(" + getStringFromType(type) + ")";
}
