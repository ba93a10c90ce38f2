/*
 * Loads, saves, edits, labels and merges a waypoint. The identifier, remarks and usage flags come
 * from NavigationPoint, and two flags of its own are added in the record, the form, the static
 * record and the merge. A new flag has to be added in each of these places.
 */
#include "chart/elements/WaypointElement.h"

#include "chart/elements/StaticRecord.h"
#include "chart/elements/records/DetailsText.h"
#include "chart/elements/records/FormReader.h"
#include "chart/elements/records/FormWriter.h"
#include "chart/elements/records/RecordReader.h"
#include "chart/elements/records/RecordWriter.h"

static void layOutRecord(auto&& record, auto& point) {
  record.latitudeFirst(point.position);
  // The shared flags precede the own ones, and reader and writer both depend on this order.
  record.fields(point.Ident, point.remarks, point.highAltUsage, point.lowAltUsage, point.usedByAirways,
                point.isPublic, point.isReportingPoint);
}

static void layOutForm(const auto& form, auto& point) {
  // Covers the position and the shared fields, so only the two own flags are left to name.
  layOutNavigationPoint(form, point);
  form.field("pub", point.isPublic);
  form.field("rp", point.isReportingPoint);
}

void WaypointElement::readFromBuffer(RecordReader& record) { layOutRecord(record, *this); }

void WaypointElement::write(std::ostream& file) const {
  layOutRecord(RecordWriter(file, elementType), *this);
}

void WaypointElement::setFromIni(const IniFile& form) { layOutForm(FormReader(form), *this); }

void WaypointElement::writeToIni(IniFile& form) const { layOutForm(FormWriter(form, elementType), *this); }

void WaypointElement::writeStaticData(StaticRecord& record) const {
  // Replaces the base's version, so the shared flags are repeated, and first, to keep bits 0 to 2.
  // The own ones follow as PUBLIC, bit 3, and REPORTING_POINT, bit 4: a public point for low
  // altitude gives 2 + 8 = 10.
  record = StaticRecord::ofFlags(elementType,
                                 {highAltUsage, lowAltUsage, usedByAirways, isPublic, isReportingPoint});
}

std::string WaypointElement::getIndicatedLabel(bool longForm, const units::UnitConverter*) const {
  if (!longForm) return Ident;
  // The long label withholds the identifier of a point that isn't public.
  return isPublic ? Ident + " - Waypoint" : "Waypoint (non public)";
}

std::string WaypointElement::createHTI(const units::UnitConverter*) const {
  return DetailsText().remarks(remarks).toHTI();
}

void WaypointElement::merge(const IChartElement* element) {
  const WaypointElement* other = elementAs<WaypointElement>(element);
  if (!other) return;
  mergeRemarksAndUsage(*other);
  // One source that sets a flag is enough, and a merge never clears one. Position and identifier
  // stay as they were.
  isPublic |= other->isPublic;
  isReportingPoint |= other->isReportingPoint;
}
