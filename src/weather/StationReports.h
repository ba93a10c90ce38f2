#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "weather/reports/Metar.h"

// The newest METAR and TAF of one station. Pointers hold until the sensors are next updated.
class StationReports {
 public:
  // False when the report brings nothing new, as stations repeat themselves: it isn't even decoded then.
  bool add(Report report, std::int64_t now);
  // Checks the age of the reports. True when one of them has become outdated, or current.
  bool followClock(std::int64_t now);

  // The report; null while there is none that is current.
  const Report* getReport(Report::Type type) const { return isCurrent[type] ? getLastReport(type) : nullptr; }
  const Metar* getMetar() const { return isCurrent[Report::METAR] ? getLastMetar() : nullptr; }
  // These two also give a report that is outdated.
  const Report* getLastReport(Report::Type type) const;
  const Metar* getLastMetar() const { return metar ? &*metar : nullptr; }

 private:
  std::optional<Metar> metar;
  std::optional<Report> taf;
  std::array<bool, 2> isCurrent{};  // by type
};
