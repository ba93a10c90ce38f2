#include "weather/reports/Report.h"

#include <chrono>
#include <cstdlib>

#include "weather/reports/GroupReader.h"

namespace {

constexpr std::int64_t minute = 60, hour = 60 * minute;
constexpr std::int64_t lifeOfMetar = 2 * hour, toleratedLead = hour;

using Groups = std::vector<std::string_view>;

Groups splitGroups(std::string_view text) {
  Groups groups;
  while (!text.empty()) {
    groups.push_back(text.substr(0, text.find(' ')));
    text.remove_prefix(std::min(groups.back().size() + 1, text.size()));
  }
  return groups;
}

std::optional<Report::Type> readType(std::string_view group) {
  if (group == "METAR" || group == "SPECI") return Report::METAR;
  if (group == "TAF" || group == "TAF.AMD") return Report::TAF;
  return std::nullopt;
}

bool isStation(std::string_view group) {
  return group.size() >= 3 && group.size() <= 5 &&
         group.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789") == group.npos;
}

// The time on that day of this month, the last or the next one, whichever is nearest.
std::optional<std::int64_t> findNearest(int dayOfMonth, std::int64_t timeOfDay, std::int64_t near) {
  using namespace std::chrono;
  const year_month_day today(floor<days>(sys_seconds(seconds(near))));
  std::optional<std::int64_t> nearest;
  for (const int offset : {-1, 0, 1}) {
    const year_month_day date = (today.year() / today.month() + months(offset)) / dayOfMonth;
    if (!date.ok()) continue;
    const std::int64_t time = sys_seconds(sys_days(date)).time_since_epoch().count() + timeOfDay;
    if (!nearest || std::abs(time - near) < std::abs(*nearest - near)) nearest = time;
  }
  return nearest;
}

// "2612". A day may end with hour 24.
std::optional<std::int64_t> takeDayAndHour(GroupReader& group, std::int64_t near) {
  const std::optional<int> day = group.takeNumber(2), hours = group.takeNumber(2);
  return day && hours && *hours <= 24 ? findNearest(*day, *hours * hour, near) : std::nullopt;
}

// "261251Z"
std::optional<std::int64_t> readIssueTime(GroupReader group, std::int64_t now) {
  const std::optional<std::int64_t> time = takeDayAndHour(group, now);
  const std::optional<int> minutes = group.takeNumber(2);
  if (!time || !minutes || *minutes >= 60 || !group.take("Z") || !group.isAtEnd()) return std::nullopt;
  return *time + *minutes * minute;
}

struct Validity {
  std::int64_t begin, end;
};

// "2612/2718"
std::optional<Validity> readValidity(GroupReader group, std::int64_t near) {
  const std::optional<std::int64_t> begin = takeDayAndHour(group, near);
  if (!begin || !group.take("/")) return std::nullopt;
  const std::optional<std::int64_t> end = takeDayAndHour(group, *begin);
  return end && group.isAtEnd() ? std::optional(Validity{*begin, *end}) : std::nullopt;
}

}  // namespace

std::optional<Report> Report::read(std::string text, std::int64_t now) {
  const Groups groups = splitGroups(text);
  std::size_t next = 0;
  const auto peek = [&] { return next < groups.size() ? groups[next] : std::string_view(); };
  const auto skipCorrections = [&] {
    while (peek() == "COR" || peek() == "AMD") ++next;
  };

  const std::optional<Type> type = readType(peek());
  ++next;
  skipCorrections();
  if (!type || !isStation(peek())) return std::nullopt;
  std::string station(groups[next++]);
  skipCorrections();
  std::optional<std::int64_t> issueTime = readIssueTime(GroupReader(peek()), now);
  if (issueTime) ++next;

  const auto validity =
      *type == TAF ? readValidity(GroupReader(peek()), issueTime.value_or(now)) : std::nullopt;
  if (!issueTime && validity) issueTime = validity->begin;  // some stations tell no other time
  if (!issueTime) return std::nullopt;
  // A forecast that doesn't say how long it holds is trusted no longer than an observation.
  const std::int64_t expiryTime = validity ? validity->end : *issueTime + lifeOfMetar;
  return Report{*type, std::move(station), *issueTime, expiryTime, std::move(text), next};
}

bool Report::isAheadOf(std::int64_t now) const { return issueTime > now + toleratedLead; }

bool Report::supersedes(const Report& other, std::int64_t now) const {
  // A report with a wrong date must not keep the true ones out for days.
  if (isCurrent(now) && other.isAheadOf(now)) return true;
  if (isAheadOf(now) && other.isCurrent(now)) return false;
  return issueTime > other.issueTime || (issueTime == other.issueTime && text != other.text);
}

std::vector<std::string_view> Report::getGroups() const {
  Groups groups = splitGroups(text);
  groups.erase(groups.begin(), groups.begin() + headGroups);
  return groups;
}
