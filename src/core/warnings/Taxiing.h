#pragma once

#include <optional>

// While the aircraft taxies, the pilot isn't warned of the ground. At an unknown speed it may be flying.
inline bool isTaxiing(std::optional<double> groundSpeedKnots) {
  constexpr double fastest = 15;
  return groundSpeedKnots && *groundSpeedKnots <= fastest;
}
