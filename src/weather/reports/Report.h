#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// A METAR or a TAF as it was broadcast, with what its first groups tell. Times are seconds since 1970, UTC.
struct Report {
  enum Type { METAR = 0, TAF = 1 };

  // Nothing for any other text, and for a report without station or time. A report only names the day of the
  // month: it is taken to be from the month that brings it nearest to `now`.
  static std::optional<Report> read(std::string text, std::int64_t now);

  // Whether the report seems to be issued in the future. Either the report or the clock is then wrong.
  bool isAheadOf(std::int64_t now) const;
  bool isCurrent(std::int64_t now) const { return now <= expiryTime && !isAheadOf(now); }
  // Whether this report takes the place of the other, which is of the same station and kind.
  bool supersedes(const Report& other, std::int64_t now) const;
  // The groups after the station and the time. They lie in `text`.
  std::vector<std::string_view> getGroups() const;

  Type type = METAR;
  std::string station;
  std::int64_t issueTime = 0, expiryTime = 0;
  std::string text;  // single blanks part its groups
  std::size_t headGroups = 0;
};
