#pragma once

#include <iosfwd>
#include <string>

#include "chart/elements/Frequency.h"
#include "core/math/ChartPosition.h"

class IniFile;
class RecordReader;
struct StaticRecord;
namespace units {
class UnitConverter;
}

// A thing on the chart. It is made empty (ElementTypes.h) and then filled, from a record of the chart files
// or from a form. Its texts are UTF-8, its heights and lengths feet.
class IChartElement {
 public:
  // The chart files hold these numbers.
  enum Type { AIRSPACE, AIRWAY_SEGMENT, OBSTRUCTION, WAYPOINT, MARK, NDB, VOR, AIRPORT, GROUNDGEOMETRY, POI };
  static constexpr int typeCount = POI + 1;

  virtual ~IChartElement() = default;

  virtual Type getType() const = 0;
  // Where the element's label goes, and what distances are measured to.
  virtual ChartPosition getPosition() const = 0;
  // The points of the element's line or outline; a single one for a point.
  virtual int getOutlinePointCount() const = 0;
  virtual ChartPosition getOutlinePoint(int i) const = 0;
  // The names under which the search finds it, not yet in upper case.
  virtual int getSearchNameCount() const { return 0; }
  virtual std::string getSearchName(int /*i*/) const { return {}; }

  // The remarks may end in an extension: see RemarksExtension.h.
  virtual std::string getRemarks() const = 0;
  // The long form also names the kind. The converter may be null for the short one.
  virtual std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const = 0;
  // The details page, as hypertext.
  virtual std::string createHTI(const units::UnitConverter* units) const;
  virtual FrequencyGroups getComFrequencies() const { return {}; }
  virtual FrequencyGroups getNavFrequencies() const { return {}; }
  virtual int getAccuracy() const { return 0; }
  virtual bool isLowAltitudeRelevant() const { return true; }
  virtual bool isHighAltitudeRelevant() const { return true; }

  // Whether the other is the same thing in the real world, as another source of data has it.
  virtual bool equals(const IChartElement* /*other*/) const { return false; }
  // Takes what this element lacks from another one for which equals() is true.
  virtual void merge(const IChartElement* /*other*/) {}

  virtual void setDefaults() = 0;
  // Reads what follows the type in a record. The element is only to be used while the reader isSound().
  virtual void readFromBuffer(RecordReader& record) = 0;
  // The whole record, with its type.
  virtual void write(std::ostream& file) const = 0;
  virtual void writeStaticData(StaticRecord& record) const = 0;
  // What the form lacks reads as 0 or empty.
  virtual void setFromIni(const IniFile& form) = 0;
  virtual void writeToIni(IniFile& form) const = 0;

  // For debugging: the element's data as a text, and the same written to standard output.
  virtual std::string createDescriptionString() const;
  virtual void print() const;
};

// Null unless it is an element of that class, as in elementAs<AirportElement>(chart.getChartElement(index)).
template <class Element>
const Element* elementAs(const IChartElement* element) {
  return element && element->getType() == Element::elementType ? static_cast<const Element*>(element)
                                                               : nullptr;
}
