/*
 * Converts an airspace to and from its chart record and its form, packs it into a static record
 * and words it for the pilot. One layout template for each format lists the values, and the reader
 * and the writer both run through it, so the two directions stay alike. Reading ends by working
 * out the bounding box from the new outline. The details page takes in the long label, which in
 * turn takes in the wording of the limits.
 */
#include "chart/elements/AirspaceElement.h"

#include <iostream>
#include <sstream>

#include "chart/elements/AirspaceClasses.h"
#include "chart/elements/AirspaceLimit.h"
#include "chart/elements/RemarksExtension.h"
#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"
#include "core/units/UnitConverter.h"

// Stands for a missing limit in records and forms. 0 couldn't serve, as a floor of 0 is the
// surface.
static constexpr std::int32_t noLimit = -999999;

// The order of these calls is the order of the values in the record, so moving or adding one
// changes the file format. The airspace is const when writing, hence the deduced type.
static void layOutRecord(auto&& record, auto& airspace) {
  record.fields(airspace.excludes, airspace.topReference, airspace.bottomReference);
  record.unless(noLimit, airspace.topFeet);
  record.unless(noLimit, airspace.bottomFeet);
  record.fields(airspace.Class, airspace.name, airspace.remarks);
  record.positions(airspace.vertices);
}

static void layOutForm(const auto& form, auto& airspace) {
  form.field("excludes", airspace.excludes);
  form.field("mslReferenceTop", airspace.topReference);
  form.field("mslReferenceBottom", airspace.bottomReference);
  form.unless("Top", noLimit, airspace.topFeet);
  form.unless("Bot", noLimit, airspace.bottomFeet);
  form.field("Class", airspace.Class);
  form.field("name", airspace.name);
  form.field("Rem", airspace.remarks);
  form.positions("VCount", "", airspace.vertices);
}

void AirspaceElement::readFromBuffer(RecordReader& record) {
  layOutRecord(record, *this);
  // The box isn't part of the record, so it has to follow once the vertices are there.
  recalculateBoundingBox();
}

void AirspaceElement::write(std::ostream& file) const {
  layOutRecord(RecordWriter(file, elementType), *this);
}

void AirspaceElement::setFromIni(const IniFile& form) {
  layOutForm(FormReader(form), *this);
  recalculateBoundingBox();
}

void AirspaceElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

void AirspaceElement::writeStaticData(StaticRecord& record) const {
  const auto name = std::ranges::find(staticAirspaceClassNames, Class);
  // A class that isn't in the list gets place 0. The 15 places fit in the four bits above the
  // 12-bit floor: "E" has place 8 and gives 0x8000 plus the floor. Reordering the names would
  // change the meaning of static records already written.
  const auto place = name == staticAirspaceClassNames.end() ? 0 : name - staticAirspaceClassNames.begin();
  const std::uint16_t floor = encode12BitAltitude(bottomFeet.value_or(noLimit) * units::metresPerFoot);
  record = StaticRecord::of(elementType, std::uint16_t(place << 12 | floor));
}

const std::string& AirspaceElement::getLabelForAltitudeReference(AltitudeReference reference) {
  // Static, because the caller gets a reference. The range check keeps a number from a damaged
  // record from reading past the three labels.
  static const std::string refLabels[] = {"AGL", "MSL", "FL"}, none;
  return reference <= FL ? refLabels[reference] : none;
}

static std::string describeTop(const AirspaceElement& airspace, const units::UnitConverter* units) {
  if (!airspace.topFeet) return "UNL";
  return describeAirspaceLimit(*airspace.topFeet, airspace.topReference, " ", *units);
}

static std::string describePattern(const AirspaceElement& pattern, const char* beforeTop,
                                   const units::UnitConverter* units) {
  // A top of 0 is left out, while a missing top isn't equal to 0 and reads "UNL".
  return "Traffic Pattern" + (pattern.topFeet == 0 ? "" : beforeTop + describeTop(pattern, units));
}

std::string AirspaceElement::getIndicatedLabel(bool longForm, const units::UnitConverter* units) const {
  if (!longForm) return isTrafficPattern() ? Class : "Class " + Class;
  if (isTrafficPattern()) return describePattern(*this, "\n", units);
  // A missing floor also counts as the surface, so *bottomFeet is read only when it has a value.
  // Class "D" from 6500 feet with the reference FL and no top gives "Class: D" and, on the next
  // line, "[FL65 - UNL]".
  const std::string bottom =
      isFromSurface() ? "SFC" : describeAirspaceLimit(*bottomFeet, bottomReference, "", *units);
  return std::string(excludes ? "EXCLUDED from " : "") + "Class: " + Class + "\n[" + bottom + " - " +
         describeTop(*this, units) + "]" + (name.empty() ? "" : "\n" + name);
}

static void addRadioSettings(DetailsText& page, const std::string& remarks) {
  RemarksExtensions radio;
  parseRemarksExtension(remarks, nullptr, &radio);
  if (!radio["t"].empty()) page.text("Transponder Code: " + radio["t"]);
  if (!radio["m"].empty()) page.text("Monitor Frequency: " + radio["m"]);
  // "fn" only names the frequency in "fr" and shows nothing without it.
  if (!radio["fr"].empty()) page.text((radio["fn"].empty() ? "Frequency" : radio["fn"]) + ": " + radio["fr"]);
}

std::string AirspaceElement::createHTI(const units::UnitConverter* units) const {
  DetailsText page;
  page.text(isTrafficPattern() ? describePattern(*this, ": ", units)
                               : "Airspace " + getIndicatedLabel(true, units));
  page.remarks(remarks);
  addRadioSettings(page, remarks);
  if (!isTrafficPattern()) {
    page.title("Class description:").text(describeAirspaceClass(Class));
    page.text(
        "Please check the applicable laws and official publications to get detailed information for a safe "
        "and lawful airspace usage.\n");
  }
  return page.toHTI();
}

std::string AirspaceElement::createDescriptionString() const {
  std::ostringstream text;
  text << "Ini: " << IChartElement::createDescriptionString() << "\nClass: " << Class << "\nName: " << name
       << "\nRemarks: " << remarks << "\nTop: " << topFeet.value_or(noLimit)
       << getLabelForAltitudeReference(topReference) << "\nBottom: " << bottomFeet.value_or(noLimit)
       << getLabelForAltitudeReference(bottomReference) << "\n#Vertices: " << vertices.size() << "\n";
  return text.str();
}

void AirspaceElement::print() const {
  IniFile form;
  writeToIni(form);
  // Drops the sections named "0", "1" and so on, one for each vertex, to keep a long outline out
  // of the output.
  for (std::size_t i = 0; i < vertices.size(); ++i) form.removeSection(std::to_string(i));
  form.print();
  std::cout << "bbAvail: " << hasBox << " bbArea: " << boxSquareMetres << "\n";
}
