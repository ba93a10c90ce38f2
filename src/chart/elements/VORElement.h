#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "chart/elements/RadioBeacon.h"

// A VOR, a TACAN, or both at one place.
class VORElement : public RadioBeacon {
 public:
  static constexpr Type elementType = VOR;
  // A damaged record may hold any other number.
  enum class Kind : std::int32_t { VOR, VORTAC, VORDME, TACAN };
  static constexpr std::array<std::string_view, 4> vorTypeNames{"VOR", "VORTAC", "VORDME", "TACAN"};

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string createHTI(const units::UnitConverter* units) const override;
  FrequencyGroups getNavFrequencies() const override;
  void merge(const IChartElement* other) override;
  // "VOR" for an unknown kind.
  std::string getKindName() const;

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  Frequency frequency;
  Kind VORType = Kind::VOR;
  std::string Tacan;  // the channel
  std::string FSS;    // flight service stations
};
