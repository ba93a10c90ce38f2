/*
 * Turns numbers into the short texts of read-outs, rounding or wrapping them first where needed.
 */
#include "panels/readouts/ReadoutTexts.h"

#include <cmath>
#include <iomanip>
#include <sstream>

#include "core/time/HumanReadableTime.h"

std::wstring writeRounded(double value) { return std::to_wstring(std::lround(value)); }

std::wstring writeInTens(double value) { return std::to_wstring(std::lround(value / 10) * 10); }

std::wstring writeDegrees(double angle) {
  // The second remainder is for negative angles: -10 gives 350. 359.6 is rounded to 360 and shown
  // as 0.
  return std::to_wstring((std::lround(angle) % 360 + 360) % 360) + L'\u00B0';
}

std::wstring writeTimeOfDay(std::int64_t seconds) {
  constexpr int day = 24 * 60 * 60;
  // Wraps backwards as well: -30 becomes 86370, or 23:59:30.
  return getHumanReadableTime((seconds % day + day) % day, false);
}

std::wstring writeDate(int month, int day, int year) {
  std::wostringstream text;
  text << std::setfill(L'0') << std::setw(2) << month << L'/' << std::setw(2) << day << L'/' << year;
  return text.str();
}
