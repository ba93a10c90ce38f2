/*
 * Loads, saves, edits and labels a mark. One template lists the stored fields and another the
 * form's fields. Each is run with a reader or with a writer, so loading and saving can't drift
 * apart in order or in keys.
 */
#include "chart/elements/MarkElement.h"

#include "chart/elements/StaticRecord.h"
#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"

// The calls fix the order of the fields in the file, so swapping two of them would misread
// existing files. `mark` is const when writing, hence the deduced type.
static void layOutRecord(auto&& record, auto& mark) {
  record.latitudeFirst(mark.position);
  record.fields(mark.Name, mark.remarks);
}

static void layOutForm(const auto& form, auto& mark) {
  form.position(mark.position);
  form.field("Name", mark.Name);
  form.field("Rem", mark.remarks);
}

void MarkElement::readFromBuffer(RecordReader& record) { layOutRecord(record, *this); }

void MarkElement::write(std::ostream& file) const { layOutRecord(RecordWriter(file, elementType), *this); }

void MarkElement::setFromIni(const IniFile& form) { layOutForm(FormReader(form), *this); }

void MarkElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

// The word stays 0, as a mark has only its type to be judged by.
void MarkElement::writeStaticData(StaticRecord& record) const { record = StaticRecord::of(elementType); }

std::string MarkElement::getIndicatedLabel(bool longForm, const units::UnitConverter*) const {
  return longForm ? Name + " - Mark" : Name;
}

std::string MarkElement::createHTI(const units::UnitConverter*) const {
  return DetailsText().remarks(remarks).toHTI();
}
