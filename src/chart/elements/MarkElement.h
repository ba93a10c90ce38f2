/*
 * Declares a point whose name serves as label and search name and whose remarks fill its details.
 * The record and form methods carry these two and the position in and out.
 */
#pragma once

#include <string>

#include "chart/elements/PointElement.h"

// A place that the pilot has named.
class MarkElement : public PointElement {
 public:
  static constexpr Type elementType = MARK;

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string getRemarks() const override { return remarks; }
  std::string createHTI(const units::UnitConverter* units) const override;
  std::string getSearchName(int) const override { return Name; }

  // Assigning a fresh object resets the inherited position too, so a new member needs only an
  // initializer.
  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  std::string Name = "unnamed";
  std::string remarks;
};
