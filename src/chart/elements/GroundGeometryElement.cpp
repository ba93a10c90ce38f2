/*
 * Converts a ground line or area to and from its chart record and its form, packs it into a static
 * record and words it for the pilot. Reader and writer share one layout for each format, and
 * reading ends by working out the bounding box, which the static record needs for its small box
 * flag. The static record keeps the area as a logarithmic code of one byte, made by encodeArea and
 * turned back by decodeArea.
 */
#include "chart/elements/GroundGeometryElement.h"

#include <cmath>
#include <sstream>

#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"
#include "core/math/Geodesy.h"

// Stands for an unknown elevation in records and forms, as 0 is a real one.
static constexpr std::int16_t noElevation = 32767;
static constexpr int kilogramsPerWeight = 100;
// Makes code 255 stand for 65536 times the smallest area. Each step up is about 4.4 percent more.
static constexpr double areaCodeStep = 0.0434915877998397;  // ln(65536) / 255

// The order of these calls is the order of the values in the record. Unlike in the form, the name
// and the description come after the vertices here too, but the elevation has no key to be found
// by.
static void layOutRecord(auto&& record, auto& ground) {
  record.fields(ground.type, ground.geotype);
  record.unless(noElevation, ground.elevationFeet);
  record.fields(ground.additionalData, ground.maxWeight, ground.maxWeightPerTire);
  record.positions(ground.vertices);
  record.fields(ground.name, ground.description);
}

static void layOutForm(const auto& form, auto& ground) {
  form.field("type", ground.type);
  form.field("geotype", ground.geotype);
  form.unless("altitude", noElevation, ground.elevationFeet);
  form.field("additionalData", ground.additionalData);
  form.field("maxWeight", ground.maxWeight);
  form.field("maxWeightPerTire", ground.maxWeightPerTire);
  form.positions("posCount", "p", ground.vertices);
  form.field("name", ground.name);
  form.field("description", ground.description);
}

void GroundGeometryElement::readFromBuffer(RecordReader& record) {
  layOutRecord(record, *this);
  recalculateBoundingBox();
}

void GroundGeometryElement::write(std::ostream& file) const {
  layOutRecord(RecordWriter(file, elementType), *this);
}

void GroundGeometryElement::setFromIni(const IniFile& form) {
  layOutForm(FormReader(form), *this);
  recalculateBoundingBox();
}

void GroundGeometryElement::writeToIni(IniFile& form) const {
  layOutForm(FormWriter(form, elementType), *this);
}

void GroundGeometryElement::writeStaticData(StaticRecord& record) const {
  // Only an area has an area code, as getSize() is a width for a line.
  const unsigned areaByte = geotype == AREA ? encodeArea(getSize() * squareMetresPerSize) : 0;
  // The low byte is the area code, bits 8 to 12 are the kind and the three flags follow. The mask
  // keeps a damaged kind out of the flags. An APRON (4) of size 10 has code 53, or 0x35; with a
  // box of 180000 square metres the word is 0x8435.
  record = StaticRecord::of(elementType,
                            std::uint16_t(areaByte | (type & 0x1f) << 8 | (getSize() == 0) << HAS_NO_SIZE |
                                          (geotype == LINE) << IS_LINE |
                                          (boxSquareMetres < smallBoxSquareMetres) << HAS_SMALL_BOX));
}

std::string_view GroundGeometryElement::defaultLabel(Kind kind) {
  // Indexed by Kind, so the labels must keep the order of the enum.
  static constexpr std::string_view labels[NO_KIND] = {"Taxiway (lighted)",
                                                       "Taxiway",
                                                       "Taxiway (closed)",
                                                       "Apron (lighted)",
                                                       "Apron",
                                                       "Apron (closed)",
                                                       "Terminal",
                                                       "Helipad",
                                                       "Hangar",
                                                       "Highway",
                                                       "Railway",
                                                       "River",
                                                       "Coastline",
                                                       "Lake",
                                                       "Country Border",
                                                       "Country Border/Highway",
                                                       "Country Border/Railway",
                                                       "Country Border/River",
                                                       "Country Border/Coastline",
                                                       "Runway"};
  return kind < NO_KIND ? labels[kind] : "";
}

std::string GroundGeometryElement::getIndicatedLabel(bool longForm, const units::UnitConverter*) const {
  const std::string kind(defaultLabel(type));
  if (name.empty()) return kind;
  // A TAXIWAY named "A" is "Taxiway: A" in the long form and "A" in the short one. An unknown kind
  // leaves just the name, without a colon.
  return longForm && !kind.empty() ? kind + ": " + name : name;
}

std::string GroundGeometryElement::createHTI(const units::UnitConverter* units) const {
  std::string text = getIndicatedLabel(true, units);
  if (!description.empty()) text += "\n\nRemarks: " + description;
  if (elevationFeet) text += "\n\nElevation: " + formatAltitude(*elevationFeet, units);
  // The weight is held in steps of 100 kg, so 570 shows as "57000 kg".
  if (maxWeight) text += "\n\nMax. weight: " + std::to_string(maxWeight * kilogramsPerWeight) + " kg";
  if (maxWeightPerTire)
    text += "\n\nMax. weight per tire: " + std::to_string(maxWeightPerTire * kilogramsPerWeight) + " kg";
  return DetailsText().text(text).toHTI();
}

std::string GroundGeometryElement::createDescriptionString() const {
  std::ostringstream text;
  // Without int() the one-byte enums would be written as characters. The last figure is an area
  // only for an AREA; its product is at most 65535 * 15258 = 999933030, which fits in an int.
  text << "type: " << int(type) << "\ngeotype: " << int(geotype)
       << "\naltitude (ft): " << elevationFeet.value_or(noElevation) << "\nadditionalData: " << additionalData
       << "\nmaxWeight (kg): " << maxWeight * kilogramsPerWeight
       << "\nmaxWeightPerTire (kg): " << maxWeightPerTire * kilogramsPerWeight << "\nname: " << name
       << "\ndescription: " << description << "\n#vertices: " << vertices.size()
       << "\nbbArea (m^2): " << boxSquareMetres << "\npolyArea (m^2): " << calcPolygonArea(vertices)
       << "\nwidth as area (m^2): " << getSize() * squareMetresPerSize;
  return text.str();
}

// Code 0 gives 15258 square metres, the smallest area of the scale, and code 53 about 10 times
// that.
double decodeArea(std::uint8_t code) {
  return GroundGeometryElement::squareMetresPerSize * std::exp(code * areaCodeStep);
}

std::uint8_t encodeArea(double squareMetres) {
  const double size = squareMetres / GroundGeometryElement::squareMetresPerSize;
  // Sizes up to 1 take code 0, as their logarithm is negative or doesn't exist. The cap at 255
  // comes before the cast, so that a larger area doesn't wrap round to a small code. Rounding to a
  // whole step leaves an error of about 2 percent at most within the scale.
  return size > 1 ? std::uint8_t(std::lround(std::min(std::log(size) / areaCodeStep, 255.))) : 0;
}
