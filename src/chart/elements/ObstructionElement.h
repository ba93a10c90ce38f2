#pragma once

#include <string>

#include "chart/elements/PointElement.h"

// A mast, a tower, or a group of such. Its static record's word is the top: see decode16BitAltitude.
class ObstructionElement : public PointElement {
 public:
  static constexpr Type elementType = OBSTRUCTION;

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string getRemarks() const override { return remarks; }
  std::string createHTI(const units::UnitConverter* units) const override;

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  bool isGroup = false;
  int AGL = 0, MSL = 0;  // how high its top is, feet
  bool knownLighting = false, accuratePosition = false;
  std::string remarks;
};
