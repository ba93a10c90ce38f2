#pragma once

#include <string>

#include "chart/elements/NavigationPoint.h"

// A fix, an intersection or a reporting point.
class WaypointElement : public NavigationPoint {
 public:
  static constexpr Type elementType = WAYPOINT;
  // Further flags of the static record, after those of NavigationPoint.
  enum OwnFlag { PUBLIC = USED_BY_AIRWAYS + 1, REPORTING_POINT };

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string createHTI(const units::UnitConverter* units) const override;
  int getSearchNameCount() const override { return isPublic ? 1 : 0; }
  std::string getSearchName(int) const override { return Ident; }
  void merge(const IChartElement* other) override;

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  bool isPublic = true;           // public: its identifier is shown and found
  bool isReportingPoint = false;  // a reporting point
};
