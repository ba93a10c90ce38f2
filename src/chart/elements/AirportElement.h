#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "chart/elements/PointElement.h"
#include "chart/elements/airport/AirportSketch.h"
#include "chart/elements/airport/Runway.h"

// An airport or a heliport.
class AirportElement : public PointElement {
 public:
  static constexpr Type elementType = AIRPORT;
  // The flags of the static record, from bit 0 on.
  enum Flag { CLOSED, HELIPORT, PRIVATE, GLIDERS, TOWERED, MILITARY, NO_RUNWAY };

  Type getType() const override { return elementType; }
  std::string getIndicatedLabel(bool longForm, const units::UnitConverter* units) const override;
  std::string getRemarks() const override { return remarks; }
  std::string createHTI(const units::UnitConverter* units) const override;
  int getSearchNameCount() const override { return int(getSearchNames().size()); }
  std::string getSearchName(int i) const override { return getSearchNames()[i]; }
  FrequencyGroups getComFrequencies() const override { return frequencyGroups; }
  // The frequencies of the approaches.
  FrequencyGroups getNavFrequencies() const override;
  int getAccuracy() const override { return Accuracy; }
  bool equals(const IChartElement* other) const override;
  void merge(const IChartElement* other) override;

  void setDefaults() override { *this = {}; }
  void readFromBuffer(RecordReader& record) override;
  void write(std::ostream& file) const override;
  void writeStaticData(StaticRecord& record) const override;
  void setFromIni(const IniFile& form) override;
  void writeToIni(IniFile& form) const override;

  // Makes the sketch and the names for the search anew. Call it after changing the fields.
  void refresh();

  std::string Ident = "0000", Name = "unnamed";
  std::string remarks, Fuel;
  std::optional<int> elevationFeet;
  std::optional<int> patternAltitudeFeet;
  std::vector<Runway> runways;
  FrequencyGroups frequencyGroups;
  bool isClosed = false, isHeliport = false, isPrivate = false, isTowered = false, isMilitary = false;
  bool hasGliders = false;  // gliders, ultralights and the like fly here
  int Accuracy = UNKNOWN_ACCURACY;
  // Null until refresh() was called. It points into `runways`.
  std::unique_ptr<AirportSketch> sketch;

 private:
  const std::vector<std::string>& getSearchNames() const;

  mutable std::optional<std::vector<std::string>> searchNames;  // made when they are first asked for
};
