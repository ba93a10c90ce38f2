/*
 * Turns sensor values into short texts and into positions on a scale.
 */
#include "panels/dials/Readings.h"

#include <cmath>

#include "core/text/Strings.h"
#include "sensors/data/Acceleration_Data.h"

std::wstring writeOneDecimal(double value) {
  // A value such as -0.04 rounds to zero and is replaced by a plain 0, which drops its sign.
  const double tenths = std::round(value * 10);
  return convertStringToWString(roundToString(tenths == 0 ? 0 : value, 1));
}

std::wstring describeTurnRate(double turnRate) { return writeOneDecimal(turnRate) + L" \u00B0/s"; }

double getLateralShare(const Acceleration_Data& acceleration) {
  const double size = std::hypot(acceleration.x, acceleration.y, acceleration.z);
  // Without any acceleration there is no direction, and the division would fail.
  return size > 0 ? acceleration.x / size : 0;
}

double OpenScale::getPlace(double value) const {
  const double size = std::abs(value), rest = limit - unit * knee;
  // Both branches meet at the knee with the same slope. With unit 27, knee 5 and limit 180, the
  // value 10 lies at 180 - 45 * exp(-3), about 177.8. The limit must exceed unit * knee.
  const double place = size <= knee ? unit * size : limit - rest * std::exp(-unit / rest * (size - knee));
  return std::copysign(place, value);
}
