/*
 * Splits the seconds by division and remainder and joins the parts: 93784 becomes "26:03:04", or
 * "1d 02:03:04" with days.
 */
#include "core/time/HumanReadableTime.h"

#include <iomanip>
#include <sstream>

std::wstring getHumanReadableTime(std::uint64_t seconds, bool showDays) {
  constexpr std::uint64_t minute = 60, hour = 60 * minute, day = 24 * hour;
  std::wostringstream text;
  if (showDays && seconds >= day) {
    text << seconds / day << L"d ";
    seconds %= day;
  }
  const auto twoDigits = [&](std::uint64_t value) -> auto& {
    // setw holds for one output only, so it's set again for each number.
    return text << std::setw(2) << std::setfill(L'0') << value;
  };
  twoDigits(seconds / hour) << L':';
  twoDigits(seconds % hour / minute) << L':';
  twoDigits(seconds % minute);
  return text.str();
}
