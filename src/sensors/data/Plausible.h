#pragma once

#include <cmath>
#include <type_traits>

// False for NaN, and for a number that no aircraft reaches in any unit that the records use.
template <class Value>
bool isPlausibleValue(const Value& value) {
  constexpr double farBeyondAll = 1e6;
  if constexpr (std::is_floating_point_v<Value>)
    return std::abs(value) < farBeyondAll;
  else
    return true;
}

// False for NaN, too.
inline bool isWithin(double value, double least, double most) { return value >= least && value <= most; }

inline bool isPlausibleDirection(double degrees) { return isWithin(degrees, -360, 720); }
