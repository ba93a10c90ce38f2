/*
 * Turns readings into the short texts of the tapes, with a placeholder for an unknown heading and
 * nothing for the unknown parts of a target.
 */
#include "map3d/pfd/TapeTexts.h"

#include <cmath>

#include "core/math/Angles.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "panels/dials/Readings.h"
#include "panels/readouts/ReadoutTexts.h"

AltitudeText writeAltitude(double altitude) {
  const std::wstring text = writeInTens(altitude);
  // The text 12340 becomes 123 and 40, while 900 and negative altitudes stay whole.
  if (text.size() <= 3 || text.starts_with(L'-')) return {text, L""};
  return {text.substr(0, text.size() - 2), text.substr(text.size() - 2)};
}

std::wstring writeHeightDifference(double height) {
  const std::wstring text = writeInTens(height);
  return text.starts_with(L'-') ? text : L'+' + text;
}

std::wstring writeVerticalSpeed(double speed, bool isFeetPerMinute) {
  if (isFeetPerMinute) return writeInTens(speed);
  // A speed within 0.01 of a whole number loses its decimal: 2.004 gives 2, but 2.5 keeps it.
  return std::abs(speed - std::round(speed)) < 0.01 ? writeRounded(speed) : writeOneDecimal(speed);
}

// Rounding comes before the wrap, so 359.6 becomes 360 and then 0.
std::wstring writeDirection(double degrees) { return writeRounded(Angle0to360(std::round(degrees))); }

HeadingText writeHeading(const FlightSnapshot& flight) {
  const std::optional<double> heading = flight.trueHeading ? flight.trueHeading : flight.magneticHeading;
  return {flight.trueHeading ? L"True Heading:" : L"Mag. Heading:",
          heading ? writeDirection(*heading) : notAvailable};
}

static std::wstring writeTimeEnRoute(int seconds) {
  const auto twoFigures = [](int number) { return (number < 10 ? L"0" : L"") + std::to_wstring(number); };
  // From 31 seconds on, a begun minute counts as whole: 3631 seconds give 61 minutes, written
  // 01:01h.
  const int minutes = (seconds + 29) / 60;
  return twoFigures(minutes / 60) + L':' + twoFigures(minutes % 60) + L'h';
}

std::wstring writeTarget(const FlightSnapshot::Target& target, const units::UnitConverter& units) {
  constexpr int week = 7 * 24 * 3600;
  std::wstring text = convertUtf8ToWString(target.name);
  const auto add = [&](const std::wstring& part) { text += (text.empty() ? L"" : L" ") + part; };
  if (target.distanceNM) {
    const double distance = units.convert(units::DISTANCE, *target.distanceNM, units::NAUTICAL_MILES);
    add((distance < 10 ? writeOneDecimal(distance) : writeRounded(distance)) +
        units.getUnitLabel(units::DISTANCE));
  }
  // An empty optional compares less than 0, so an unknown time fails here and is never
  // dereferenced.
  if (target.secondsEnRoute >= 0 && target.secondsEnRoute < week)
    add(writeTimeEnRoute(*target.secondsEnRoute));
  return text;
}
