/*
 * Keeps one table that ties each type number to its names and to a function that creates the
 * element. Reading a record or a form first finds the type, then creates an empty element from the
 * table and lets it fill itself from the rest.
 */
#include "chart/elements/ElementTypes.h"

#include "chart/elements/AirportElement.h"
#include "chart/elements/AirspaceElement.h"
#include "chart/elements/AirwayElement.h"
#include "chart/elements/GroundGeometryElement.h"
#include "chart/elements/MarkElement.h"
#include "chart/elements/NDBElement.h"
#include "chart/elements/ObstructionElement.h"
#include "chart/elements/POIElement.h"
#include "chart/elements/VORElement.h"
#include "chart/elements/WaypointElement.h"
#include "chart/elements/records/RecordReader.h"
#include "core/ini/IniFile.h"

namespace {

struct ElementType {
  std::string name;
  const wchar_t* displayName;
  std::unique_ptr<IChartElement> (*create)();
};

// Gives every class a function of the same signature, so that the table can hold plain pointers.
template <class Element>
std::unique_ptr<IChartElement> create() {
  return std::make_unique<Element>();
}

// Doesn't check the type, so a number from outside has to be checked before. The rows must stand
// in the order of IChartElement::Type, since the number is the index.
const ElementType& describe(int type) {
  static const ElementType types[IChartElement::typeCount] = {
      {"AIRSPACE", L"Airspace", create<AirspaceElement>},
      {"AIRWAY_SEGMENT", L"Airway", create<AirwayElement>},
      {"OBSTRUCTION", L"Obstruction", create<ObstructionElement>},
      {"WAYPOINT", L"Waypoint", create<WaypointElement>},
      {"MARK", L"Mark", create<MarkElement>},
      {"NDB", L"NDB", create<NDBElement>},
      {"VOR", L"VOR", create<VORElement>},
      {"AIRPORT", L"Airport", create<AirportElement>},
      {"GROUNDGEOMETRY", L"GroundGeometry", create<GroundGeometryElement>},
      {"POI", L"POI", create<POIElement>}};
  return types[type];
}

}  // namespace

std::unique_ptr<IChartElement> createChartElement(IChartElement::Type type) {
  return describe(type).create();
}

std::unique_ptr<IChartElement> readChartElement(std::span<const std::byte> bytes) {
  RecordReader record(bytes);
  const auto type = record.read<std::int32_t>();
  // The number comes straight from the file and is about to index the table.
  if (type < 0 || type >= IChartElement::typeCount) return nullptr;
  std::unique_ptr<IChartElement> element = describe(type).create();
  element->readFromBuffer(record);
  // Whether the record was long enough shows only after the element has read its part. The move is
  // needed because a conditional expression would otherwise try to copy the pointer.
  return record.isSound() ? std::move(element) : nullptr;
}

std::unique_ptr<IChartElement> readChartElement(const IniFile& form) {
  const std::optional<IChartElement::Type> type = findTypeByName(form.get("", "Type"));
  if (!type) return nullptr;
  std::unique_ptr<IChartElement> element = createChartElement(*type);
  element->setFromIni(form);
  return element;
}

const std::string& getTypeName(IChartElement::Type type) { return describe(type).name; }

std::optional<IChartElement::Type> findTypeByName(const std::string& name) {
  // The comparison is exact, so "airport" doesn't find "AIRPORT".
  for (int type = 0; type < IChartElement::typeCount; ++type)
    if (describe(type).name == name) return IChartElement::Type(type);
  return std::nullopt;
}

const wchar_t* getTypeDisplayName(IChartElement::Type type) { return describe(type).displayName; }
