/*
 * Declares a beacon that adds a frequency in whole kilohertz to what radio beacons share. Whether
 * that frequency is known decides both how it is displayed and whether a merge replaces it.
 */
#pragma once

#include <string>

#include "chart/elements/RadioBeacon.h"

// A non-directional beacon.
class NDBElement : public RadioBeacon {
 public:
  static constexpr Type elementType = NDB;

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string createHTI(const units::UnitConverter* units) const override;
  FrequencyGroups getNavFrequencies() const override;
  void merge(const IChartElement* other) override;
  // Zero, the default, and negative numbers count as unknown.
  bool hasFrequency() const { return kilohertz > 0; }

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  int kilohertz = 0;
};
