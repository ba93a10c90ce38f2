#pragma once

#include <optional>

// What a METAR says, as far as a symbol can show it.
struct SkyCondition {
  enum Cover { CLEAR, FEW, SCATTERED, BROKEN, OVERCAST };

  Cover cover = CLEAR;
  std::optional<int> ceilingFeet;
  std::optional<float> windDirection;  // true, degrees, where it comes from; none for a variable wind
  float windKnots = 0;
  bool night = false;
  bool fog = false;  // or anything else that hinders sight
  bool rain = false, snow = false, thunderstorm = false;
  bool heavy = false, freezing = false;  // of the rain or the snow
};
