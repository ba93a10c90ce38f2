#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "chart/elements/ShapeElement.h"
#include "chart/elements/StaticRecord.h"

// A line or an area on the ground: of an airport, or of the landscape.
class GroundGeometryElement : public ShapeElement {
 public:
  static constexpr Type elementType = GROUNDGEOMETRY;
  // A damaged record may hold any other number.
  enum Kind : std::uint8_t {
    LIGHTED_TAXIWAY,
    TAXIWAY,
    CLOSED_TAXIWAY,
    LIGHTED_APRON,
    APRON,
    CLOSED_APRON,
    TERMINAL,
    HELIPAD,
    HANGAR,
    HIGHWAY,
    RAILWAY,
    RIVER,
    COASTLINE,
    LAKE,
    BORDER,
    BORDER_HIGHWAY,
    BORDER_RAILWAY,
    BORDER_RIVER,
    BORDER_COASTLINE,
    RUNWAY,
    NO_KIND
  };
  // A damaged record may hold any other number, which counts as a line.
  enum GeoType : std::uint8_t { LINE, AREA };
  // Flags of the static record, which also holds getStaticKind() and getStaticAreaByte().
  enum Flag { HAS_NO_SIZE = 13, IS_LINE, HAS_SMALL_BOX };
  static constexpr double smallBoxSquareMetres = 200000;
  static constexpr int squareMetresPerSize = 15258;

  // Empty for an unknown kind.
  static std::string_view defaultLabel(Kind kind);
  static Kind getStaticKind(const StaticRecord& record) { return Kind(record.bytes[2] & 0x1f); }
  // The element's area, for decodeArea; 0 when it has none.
  static std::uint8_t getStaticAreaByte(const StaticRecord& record) { return record.bytes[1]; }

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string getRemarks() const override { return description; }
  std::string getSearchName(int) const override { return name; }
  std::string createHTI(const units::UnitConverter* units) const override;
  std::string createDescriptionString() const override;
  bool isLowAltitudeRelevant() const override { return false; }
  bool isHighAltitudeRelevant() const override { return false; }
  // A line's width in tenths of a metre, an area's size in squareMetresPerSize; 0 when it isn't known.
  int getSize() const { return std::uint16_t(additionalData); }

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  Kind type = NO_KIND;
  GeoType geotype = LINE;
  std::optional<int> elevationFeet;
  std::uint64_t additionalData = 0;                   // see getSize()
  std::uint16_t maxWeight = 0, maxWeightPerTire = 0;  // in 100 kg; 0 when there is no limit known
  std::string name, description;
};

// A static record holds an area as one byte, on a logarithmic scale from 1 to 65536 times
// squareMetresPerSize.
double decodeArea(std::uint8_t code);
std::uint8_t encodeArea(double squareMetres);
