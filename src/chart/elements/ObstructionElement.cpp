/*
 * Loads, saves, edits and describes an obstruction. One layout serves records and another forms,
 * each for reading and writing alike. Heights are kept in feet and converted only for the static
 * record and for display.
 */
#include "chart/elements/ObstructionElement.h"

#include "chart/elements/StaticRecord.h"
#include "chart/elements/records/AltitudeCode.h"
#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"
#include "core/units/UnitConverter.h"

// Reader and writer both follow this order, so a field moved or added here changes the file
// format.
static void layOutRecord(auto&& record, auto& mast) {
  record.latitudeFirst(mast.position);
  record.fields(mast.isGroup, mast.AGL, mast.MSL, mast.knownLighting, mast.accuratePosition, mast.remarks);
}

static void layOutForm(const auto& form, auto& mast) {
  form.position(mast.position);
  form.field("Group", mast.isGroup);
  form.field("AGL", mast.AGL);
  form.field("MSL", mast.MSL);
  form.field("knownLighting", mast.knownLighting);
  form.field("accuratePosition", mast.accuratePosition);
  form.field("Rem", mast.remarks);
}

void ObstructionElement::readFromBuffer(RecordReader& record) { layOutRecord(record, *this); }

void ObstructionElement::write(std::ostream& file) const {
  layOutRecord(RecordWriter(file, elementType), *this);
}

void ObstructionElement::setFromIni(const IniFile& form) { layOutForm(FormReader(form), *this); }

void ObstructionElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

void ObstructionElement::writeStaticData(StaticRecord& record) const {
  // The encoder is given metres, so a top at 1000 feet goes in as 304.8. Only the height above sea
  // level is kept here; the height above ground needs the loaded element.
  record = StaticRecord::of(elementType, encode16BitAltitude(MSL * units::metresPerFoot));
}

std::string ObstructionElement::getIndicatedLabel(bool longForm, const units::UnitConverter* units) const {
  // An obstruction has no name, so the short label is the same for all of them.
  return longForm ? formatAltitude(MSL, units) + " MSL - Obstruction" : "Obstruction";
}

std::string ObstructionElement::createHTI(const units::UnitConverter* units) const {
  // The std::string around the first choice is needed because two character pointers can't be
  // added. The position is mentioned only when it may be wrong, while the lights are mentioned
  // either way. isGroup isn't shown.
  return DetailsText()
      .text(std::string(knownLighting ? "Lights available" : "No lights available") +
            (accuratePosition ? "" : ", position may be inaccurate"))
      .title("Altitude MSL: " + formatAltitudeWithUnit(MSL, units))
      .title("Altitude AGL: " + formatAltitudeWithUnit(AGL, units))
      .remarks(remarks)
      .toHTI();
}
