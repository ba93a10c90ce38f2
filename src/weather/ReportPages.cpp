/*
 * Builds the details page of a station from its last METAR and TAF, outdated ones included, which
 * get a warning above their title. The METAR is shown in plain words and then as received, the TAF
 * as received but with line breaks where a change begins.
 */
#include "weather/ReportPages.h"

#include <cstdlib>
#include <ctime>

#include "chart/elements/records/DetailsText.h"
#include "weather/PlainWords.h"
#include "weather/StationReports.h"

static std::string describeAge(std::int64_t seconds) {
  // Whole minutes, rounded down: 3900 seconds give 65 minutes, written as "1 h 5 min ago". A
  // negative age means that the report's time lies ahead.
  const std::int64_t minutes = std::abs(seconds) / 60;
  const std::string hours = minutes < 60 ? "" : std::to_string(minutes / 60) + " h ";
  return hours + std::to_string(minutes % 60) + (seconds < 0 ? " min ahead of this clock" : " min ago");
}

static std::string describeIssue(const Report& report, std::int64_t now) {
  const std::time_t time = report.issueTime;
  std::tm utc{};
  // The sample text sets the size. Day, hour and minute have two digits each, so the result is
  // just as long; a change of the format needs the same change here.
  char text[sizeof "Issued on day 31 at 23:59 UTC, "];
  std::strftime(text, sizeof text, "Issued on day %d at %H:%M UTC, ", gmtime_r(&time, &utc));
  return text + describeAge(now - report.issueTime);
}

static bool beginsChange(const std::string& group, const std::string& before) {
  // "PROB30 TEMPO" is one change, so TEMPO stays on the line that PROB30 has begun.
  if (group == "TEMPO") return !before.starts_with("PROB");
  return group == "BECMG" || group == "RMK" || group.starts_with("PROB") || group.starts_with("FM");
}

static std::string breakAtChanges(const std::string& forecast) {
  std::string lines, before;
  // `before` holds the group just copied, so its length plus the blank leads to the next one.
  for (std::size_t begin = 0; begin < forecast.size(); begin += before.size() + 1) {
    const std::string group = forecast.substr(begin, forecast.find(' ', begin) - begin);
    if (begin > 0) lines += beginsChange(group, before) ? '\n' : ' ';
    lines += before = group;
  }
  return lines;
}

static void addHead(DetailsText& page, const std::string& name, const Report& report, std::int64_t now) {
  if (!report.isCurrent(now)) page.warning("Outdated");
  page.title(name).text(describeIssue(report, now));
}

std::string describeReports(const StationReports* station, const units::UnitConverter& units,
                            std::int64_t now) {
  if (!station) return "";
  DetailsText page;
  if (const Metar* metar = station->getLastMetar()) {
    addHead(page, "METAR", *metar, now);
    const std::string observed = describeObservation(metar->getObservation(), units);
    if (!observed.empty()) page.text(observed);
    page.text(metar->text);
  }
  if (const Report* taf = station->getLastReport(Report::TAF)) {
    addHead(page, "TAF", *taf, now);
    page.text(breakAtChanges(taf->text));
  }
  return page.toHTI();
}
