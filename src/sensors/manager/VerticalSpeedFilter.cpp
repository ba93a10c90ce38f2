#include "sensors/manager/VerticalSpeedFilter.h"

#include <cmath>

#include "core/math/Pressure.h"
#include "core/units/UnitConverter.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"

// Datagrams may come a little late. But a replay that was moved, or a source that was away for long, tells of
// another flight than before.
static bool isGap(std::uint32_t before, std::uint32_t after) {
  constexpr std::int32_t longestDelay = 1000, longestPause = 5000;  // milliseconds
  const auto step = std::int32_t(after - before);
  return step < -longestDelay || step > longestPause;
}

void VerticalSpeedFilter::update(const Pressure_Data* pressure, const VerticalSpeed_Data* verticalSpeed,
                                 double now) {
  hasSource = (deriveFromPressure && pressure) || verticalSpeed;
  if (deriveFromPressure && pressure)
    follow(*pressure, now);
  else if (verticalSpeed)
    follow(*verticalSpeed, now);
}

void VerticalSpeedFilter::follow(const VerticalSpeed_Data& told, double now) {
  constexpr double longestRepetition = 1;  // some senders stamp all records alike
  if (lastTimeStamp && isGap(*lastTimeStamp, told.timeStamp)) filterTime.reset();
  const bool isRepeated = lastTimeStamp == told.timeStamp && filterTime;
  if (isRepeated && now - *filterTime < longestRepetition) return;
  lastTimeStamp = told.timeStamp;
  add(told.verticalSpeedMetresPerSecond, now);
}

void VerticalSpeedFilter::follow(const Pressure_Data& pressure, double now) {
  // Any reference does: only the difference counts.
  const PressureAltitude current{calcAltitudeFromPressure(pressure.pressure, units::standardPressure),
                                 pressure.timeStamp, now, pressure.isInside};
  if (previous && previous->isInside != current.isInside) {
    previous.reset();  // the cabin has another pressure and another clock, but the same speed
  } else if (previous && isGap(previous->timeStamp, current.timeStamp)) {
    previous.reset();
    filterTime.reset();
  }
  if (previous) {
    const std::optional<double> seconds = getSecondsBetween(*previous, current);
    if (!seconds) return;
    add((current.altitude - previous->altitude) / *seconds, now);
  }
  previous = current;
}

// Nothing where the later measurement brings no news.
std::optional<double> VerticalSpeedFilter::getSecondsBetween(const PressureAltitude& before,
                                                             const PressureAltitude& after) {
  if (const auto step = std::int32_t(after.timeStamp - before.timeStamp))
    return step > 0 ? std::optional(step / 1000.) : std::nullopt;
  // Equal time stamps: this is the same measurement once more, or the sender stamps all records alike. When
  // the altitude stays the same for longer than a stopped source's record is used, the flight is level.
  constexpr double longestRepetition = 5;
  const double seconds = after.arrival - before.arrival;
  const bool isRepeated = after.altitude == before.altitude && seconds < longestRepetition;
  return isRepeated ? std::nullopt : std::optional(seconds);
}

void VerticalSpeedFilter::add(double speed, double now) {
  if (!VerticalSpeed_Data(speed, 0).isPlausible()) return;  // it would stay in the filter for long
  constexpr double least = 0.0001;
  const double halfLife = deriveFromPressure ? 2.5 : 2;  // seconds
  if (filterTime && now - *filterTime <= least) return;
  const double weight = filterTime ? std::exp2((*filterTime - now) / halfLife) : 0;
  filtered = weight * filtered + (1 - weight) * speed;
  filterTime = now;
}
