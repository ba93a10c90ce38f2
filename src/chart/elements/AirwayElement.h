#pragma once

#include <optional>
#include <string>

#include "chart/elements/IChartElement.h"

// One straight segment of an airway.
class AirwayElement : public IChartElement {
 public:
  static constexpr Type elementType = AIRWAY_SEGMENT;
  // The flags of the static record, from bit 0 on.
  enum Flag { HIGH_ALT_USAGE, LOW_ALT_USAGE };

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  // The middle of the segment.
  ChartPosition getPosition() const override;
  int getOutlinePointCount() const override { return 2; }
  ChartPosition getOutlinePoint(int i) const override { return i == 0 ? start : end; }
  std::string getRemarks() const override { return remarks; }
  std::string createHTI(const units::UnitConverter* units) const override;

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  ChartPosition start, end;
  bool isOneWay = false;  // flown in a single direction only
  std::string Name = "unnamed";
  std::string remarks;
  // Feet above the sea: the lowest en route, the lowest that clears the obstacles, the highest allowed.
  std::optional<int> mea, moca, maa;
  bool highAltUsage = false, lowAltUsage = false;
};
