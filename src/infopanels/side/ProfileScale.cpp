/*
 * Chooses the range of altitudes that the panel spans and the ticks within it.
 */
#include "infopanels/side/ProfileScale.h"

#include <algorithm>

#include "core/units/UnitConverter.h"
#include "procedures/profile/SideProfile.h"

double ProfileScale::limitCeiling(double wanted, const SideProfile& profile, double highestAltitude) {
  constexpr double roomAboveAircraft = 300, leastRange = 1, greatestRange = 100e3;
  const double aboveGround = profile.highest + (profile.highest - profile.lowest) / 2.0;
  const double ceiling = std::max({wanted, aboveGround, highestAltitude + roomAboveAircraft});
  // The limits come last and keep the range above zero, since getY() divides by it.
  return std::clamp(ceiling, profile.lowest + leastRange, profile.lowest + greatestRange);
}

std::vector<int> ProfileScale::getTicksInFeet() const {
  constexpr int thousand = 1000, wantedTicks = 5;
  const double lowest = floor / units::metresPerFoot, top = ceiling / units::metresPerFoot;
  const int step = std::max(int((top - lowest) / wantedTicks / thousand), 1) * thousand;
  std::vector<int> ticks;
  // From 2400 to 14400 feet the step is 2000, because 12000 / 5 is cut to whole thousands. The
  // ticks are 3000, 5000 and so on up to 13000.
  for (int tick = (int(lowest) / thousand + 1) * thousand; tick < top; tick += step) ticks.push_back(tick);
  return ticks;
}
