/*
 * Loads, saves, edits, describes and merges a non-directional beacon. Records and forms each have
 * one layout that serves both reading and writing, and both ways of reading end with a check of
 * the variation. Merging fills the gaps of this beacon from another source and leaves its position
 * and identifier alone.
 */
#include "chart/elements/NDBElement.h"

#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"

static void layOutRecord(auto&& record, auto& ndb) {
  record.latitudeFirst(ndb.position);
  record.fields(ndb.kilohertz, ndb.Ident, ndb.Name, ndb.remarks, ndb.highAltUsage, ndb.lowAltUsage,
                ndb.usedByAirways);
  // A beacon without a variation is stored with noVariation in its place.
  record.unless(RadioBeacon::noVariation, ndb.magneticVariation);
}

static void layOutForm(const auto& form, auto& ndb) {
  layOutNavigationPoint(form, ndb);
  form.field("Freq", ndb.kilohertz);
  form.field("Name", ndb.Name);
  form.unless("magneticVariation", RadioBeacon::noVariation, ndb.magneticVariation);
}

void NDBElement::readFromBuffer(RecordReader& record) {
  layOutRecord(record, *this);
  // This has to follow the layout, since it judges the value just read: anything below -1000, or
  // not a number, becomes no variation.
  dropImpossibleVariation();
}

void NDBElement::write(std::ostream& file) const { layOutRecord(RecordWriter(file, elementType), *this); }

void NDBElement::setFromIni(const IniFile& form) {
  layOutForm(FormReader(form), *this);
  dropImpossibleVariation();
}

void NDBElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

std::string NDBElement::getIndicatedLabel(bool longForm, const units::UnitConverter*) const {
  return longForm ? Ident + " - " + Name + " - NDB" : Ident;
}

std::string NDBElement::createHTI(const units::UnitConverter*) const {
  return DetailsText().remarks(remarks).toHTI();
}

FrequencyGroups NDBElement::getNavFrequencies() const {
  // The kilohertz appear in the group's name only, as in "NDB: 350 khz"; the entry itself is a
  // default Frequency. A beacon without a frequency still gets its group, named "NDB: n/A".
  return {{"NDB: " + (hasFrequency() ? std::to_string(kilohertz) + " khz" : "n/A"), {Frequency()}}};
}

void NDBElement::merge(const IChartElement* element) {
  const NDBElement* other = elementAs<NDBElement>(element);
  if (!other) return;
  mergeBeacon(*other);
  // A known frequency of its own wins over the other's.
  if (!hasFrequency()) kilohertz = other->kilohertz;
}
