/*
 * Collects samples and replaces the shown mean once a period is over; between two means the old
 * one stays.
 */
#include "map3d/pfd/SteadyValue.h"

#include <utility>

std::optional<double> SteadyValue::update(std::optional<double> sample, double nowSeconds) {
  constexpr double periodSeconds = 0.2, longestGapSeconds = 1;  // after a longer gap the mean begins anew
  if (!sample || nowSeconds - sinceSeconds > longestGapSeconds) *this = {};
  if (!sample) return std::nullopt;
  sum += *sample;
  ++count;
  // The first sample after a reset is shown at once.
  if (!shown || nowSeconds - sinceSeconds >= periodSeconds) {
    shown = std::exchange(sum, 0) / std::exchange(count, 0);
    sinceSeconds = nowSeconds;
  }
  return shown;
}
