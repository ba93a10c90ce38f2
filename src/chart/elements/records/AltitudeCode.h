// Altitudes in static records: equal steps from -500 m to 9000 m. An altitude beyond either end gets the code
// of that end.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace altitude_code {

constexpr double lowestMetres = -500, spanMetres = 9500;
constexpr unsigned twelveBits = 0xfff, sixteenBits = 0xffff;

inline std::uint16_t encode(double metres, unsigned highestCode) {
  return std::uint16_t(std::lround(std::clamp((metres - lowestMetres) / spanMetres, 0., 1.) * highestCode));
}
inline double decode(unsigned code, unsigned highestCode) {
  return double(code & highestCode) / highestCode * spanMetres + lowestMetres;
}

}  // namespace altitude_code

inline std::uint16_t encode12BitAltitude(double metres) {
  return altitude_code::encode(metres, altitude_code::twelveBits);
}
// Bits above the twelfth are ignored.
inline double decode12BitAltitude(std::uint16_t code) {
  return altitude_code::decode(code, altitude_code::twelveBits);
}
inline std::uint16_t encode16BitAltitude(double metres) {
  return altitude_code::encode(metres, altitude_code::sixteenBits);
}
inline double decode16BitAltitude(std::uint16_t code) {
  return altitude_code::decode(code, altitude_code::sixteenBits);
}
