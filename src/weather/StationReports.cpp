/*
 * Keeps one report of each type and replaces it only with one that supersedes it.
 */
#include "weather/StationReports.h"

#include <utility>

const Report* StationReports::getLastReport(Report::Type type) const {
  if (type == Report::METAR) return getLastMetar();
  return taf ? &*taf : nullptr;
}

bool StationReports::add(Report report, std::int64_t now) {
  const Report* last = getLastReport(report.type);
  if (last && !report.supersedes(*last, now)) return false;
  if (report.type == Report::METAR)
    metar.emplace(std::move(report));
  else
    taf = std::move(report);
  // The result can be dropped, as `add` returns true anyway. Without this call the getters would
  // judge the new report by the old one's age.
  followClock(now);
  return true;
}

bool StationReports::followClock(std::int64_t now) {
  const std::array<bool, 2> current{metar && metar->isCurrent(now), taf && taf->isCurrent(now)};
  return std::exchange(isCurrent, current) != current;
}
