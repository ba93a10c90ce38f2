#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "chart/elements/PointElement.h"

// A town, an island, a peak: a name to find one's way by. Its static record's word is its kind.
class POIElement : public PointElement {
 public:
  static constexpr Type elementType = POI;
  // A damaged record may hold any other number. The numbers in the names of the lakes are square kilometres.
  enum POIType : std::uint8_t {
    COUNTRY,
    STATE,
    REGION,
    PROVINCE,
    DISTRICT,
    COUNTY,
    MUNICIPALITY,
    CITY,
    BOROUGH,
    SUBURB,
    TOWN,
    VILLAGE,
    HAMLET,
    CONTINENT,
    ARCHIPELAGO,
    ISLAND,
    ISLET,
    SEA,
    OCEAN,
    PEAK,
    VOLCANO,
    SMALL_LAKE,
    LAKE_1,
    LAKE_10,
    LAKE_400,
    NO_KIND
  };
  static constexpr std::array<std::string_view, NO_KIND + 1> typeNames{
      "country",     "state",   "region",  "province", "district", "county", "municipality",
      "city",        "borough", "suburb",  "town",     "village",  "hamlet", "continent",
      "archipelago", "island",  "islet",   "sea",      "ocean",    "peak",   "volcano",
      "SMALL_LAKE",  "LAKE_1",  "LAKE_10", "LAKE_400", ""};
  static POIType getTypeFromString(std::string_view name);
  static std::string getStringFromType(POIType type);

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string getRemarks() const override { return {}; }
  std::string createDescriptionString() const override { return {}; }
  bool isLowAltitudeRelevant() const override { return false; }
  bool isHighAltitudeRelevant() const override { return false; }

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  POIType type = COUNTRY;
  std::string name;
  std::optional<int> elevationFeet = 0;
};
