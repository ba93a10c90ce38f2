#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"

namespace units {
class UnitConverter;
}
class AltitudeSource;
class DefaultSensors;
class IMessages;
class IniFile;
class TrafficElement;

// Tells the pilot of other aircraft within two nautical miles.
class TrafficWarnings {
 public:
  TrafficWarnings(const DefaultSensors& sensors, const AltitudeSource& altimeter,
                  const units::UnitConverter& units, IMessages& messages)
      : sensors(sensors), altimeter(altimeter), units(units), messages(messages) {}

  void loadSettingsFromIni(IniFile& config);
  // Receivers also report this aircraft itself, which must not count as traffic. An empty call sign and the
  // address -1 mean that there is none.
  void setOwnAircraft(const std::string& callSign, int icaoAddress);
  bool isOwnAircraft(const TrafficElement& target) const;
  // Whether that target is near enough for a warning, as far as is known.
  bool isWarnedOf(const TrafficElement& target) const;
  // Once a frame.
  void update();

 private:
  struct Survey;
  using OwnPosition = std::optional<ChartPosition>;

  bool isInHeightBand(std::optional<double> metresAbove) const;
  void add(Survey& survey, const TrafficElement& target, const OwnPosition& own) const;
  std::wstring describe(const Survey& survey, const OwnPosition& own) const;
  std::wstring describeHeight(double metres) const;
  std::wstring describeClosest(const TrafficElement& target, const OwnPosition& own) const;
  std::optional<double> getHeading() const;

  const DefaultSensors& sensors;
  const AltitudeSource& altimeter;
  const units::UnitConverter& units;
  IMessages& messages;

  bool enabled = true;
  double heightBand = 0;  // metres above and below
  std::string ownCallSign;
  int ownAddress = -1;
};
