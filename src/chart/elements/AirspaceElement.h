#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "chart/elements/ShapeElement.h"
#include "chart/elements/StaticRecord.h"
#include "chart/elements/records/AltitudeCode.h"

// An outline with a floor and a ceiling. Its static record's word holds the floor (decode12BitAltitude) and
// the class (readStaticAirspaceClass).
class AirspaceElement : public ShapeElement {
 public:
  static constexpr Type elementType = AIRSPACE;
  // A damaged record may hold any other number.
  enum AltitudeReference : std::uint8_t { AGL, MSL, FL };
  // Empty for an unknown reference.
  static const std::string& getLabelForAltitudeReference(AltitudeReference reference);
  // The classes that a static record can name; the first stands for all others.
  static constexpr std::array<std::string_view, 15> staticAirspaceClassNames{
      "", "AMA", "PROTECT", "FIR", "O", "DO", "OTHER", "UIR", "E", "G", "CTA", "TP", "RAS", "TRA", "TSA"};

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string getRemarks() const override { return remarks; }
  std::string createHTI(const units::UnitConverter* units) const override;
  std::string createDescriptionString() const override;
  void print() const override;
  bool isFromSurface() const { return bottomFeet.value_or(0) == 0; }
  bool isTrafficPattern() const { return Class == "TP"; }

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  bool excludes = false;  // a hole in an airspace of this class
  // Both limits are in feet, also with the reference FL. An airspace without a top is unlimited.
  std::optional<int> topFeet = 0, bottomFeet = 0;
  AltitudeReference topReference = MSL, bottomReference = MSL;
  std::string Class, name, remarks;
};

// The place of the airspace's class in staticAirspaceClassNames.
inline int readStaticAirspaceClass(const StaticRecord& record) {
  const unsigned place = record.getWord() >> 12;
  return place < AirspaceElement::staticAirspaceClassNames.size() ? int(place) : 0;
}
